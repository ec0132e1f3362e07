// Runs cases, several at a time, each on a copy of the player's folder. The copy of one that fails is kept, with its
// log.
#pragma once

#include <deque>

#include "trials/Sitting.h"
#include "trials/damage/Save.h"
#include "trials/damage/Tour.h"

namespace Damage {

struct Case {
    using Step = std::function<void(const Path& copy)>;

    std::string name{};
    bool needsPicture = true;  // a coloured one
    Step prepare{};            // before the game starts
    Step begin{};              // in its process, before the first scene
    std::function<void(Child&)> play;
    Step judge{};  // afterwards; throws what is wrong
    // For a case that does harm on purpose, to prove a check: it must fail, with these words.
    std::string mustFailWith{};
};

class Bench {
public:
    Bench(Path player, size_t jobs, uint64_t seed);
    ~Bench();

    // Without a bench. Even reading changes the preferences' files, so it reads a copy.
    static Values Peek(const Path& player);

    // The player's values, as they are before any case.
    const Values& Saved() const { return saved; }
    const Path& Player() const { return player; }
    // Without the scenes that this player has not opened yet.
    Tour WithinReach(Tour tour) const;
    // What the tour leaves of an undamaged game.
    const Values& Undamaged(const Tour& tour);

    // Returns when it has begun.
    void Run(Case next);
    // Waits for all that run. Gives the number of cases that have failed so far.
    int Finish();
    // One more start on a copy, at once; throws if it fails.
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
