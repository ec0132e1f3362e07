// Runs several test cases in parallel, each on a copy of the player's folder. The copy of a failed case is kept, with
// its log.
#pragma once

#include <deque>

#include "trials/Sitting.h"
#include "trials/damage/Save.h"
#include "trials/damage/Tour.h"

namespace Damage {

struct Case {
    using Step = std::function<void(const Path& copy)>;

    std::string name{};
    bool needsPicture = true;  // whether the saved game must contain a painted picture
    Step prepare{};            // called before the game starts
    Step begin{};              // called in the game's process, before the first scene
    std::function<void(Child&)> play;
    Step judge{};  // called after the run has ended; throws if something is wrong
    // Set for a case that causes damage on purpose, to prove that a check works. Such a case must fail with this text.
    std::string mustFailWith{};
};

class Bench {
public:
    Bench(Path player, size_t jobs, uint64_t seed);
    ~Bench();

    // Returns all values that are saved in this player's folder. Reads a copy of the folder, since even reading changes
    // the files of the preferences.
    static Values Peek(const Path& player);

    // The values saved in the player's folder. Test cases change only copies of the folder.
    const Values& Saved() const { return saved; }
    const Path& Player() const { return player; }
    // Returns the tour without the scenes that this player can't enter yet.
    Tour WithinReach(Tour tour) const;
    // What the game saves on this tour if no value is damaged.
    const Values& Undamaged(const Tour& tour);

    // Starts the case and returns while it is running. If too many cases are running, waits for the oldest one first.
    void Run(Case next);
    // Waits for all running cases. Returns the number of failed cases so far.
    int Finish();
    // Runs the game on this copy of the player's folder, and waits for its end. Throws if the run fails.
    void Sit(const Path& copy, const std::function<void(Child&)>& play) const;

private:
    struct Running {
        Case what;
        Path copy;
        Sitting sitting;
    };

    Path NewCopy(bool withPicture = false);
    Sitting Begin(const Path& copy, const Case& what) const;
    void EndOldest();

    Path player, folder;
    size_t jobs;
    Options options;
    Values saved;
    std::vector<Scenes> openScenes;
    std::map<Tour, Values> undamaged;
    std::deque<Running> running;
    int copies = 0, failures = 0;
};

}  // namespace Damage
