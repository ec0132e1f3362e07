/*
 * Runs the toddler's trial from the command line: reads the options, builds the list of rounds,
 * plays them in parallel processes and adds up the results. The processes report through an array
 * of diaries in shared memory, which must exist before the first fork. Round and diary belong
 * together by their index in the two arrays, not by the round's number.
 */
#include "trials/toddler/Toddler.h"

#include <sys/mman.h>
#include <sys/wait.h>
#include <unistd.h>

#include <iostream>
#include <thread>

#include "engine/system/Culture.h"
#include "trials/toddler/Round.h"

namespace Toddler {
namespace {

constexpr const char* USAGE = "toddler [--hours N] [--seed N] [--jobs N] [--round N]";

// The options of the command line. If `hours` or `round` is 0, it wasn't given.
struct Wishes {
    // `hardware_concurrency` returns 0 if the number is unknown, hence the minimum of 1.
    int hours = 0, seed = 1, jobs = int(std::max(1u, std::thread::hardware_concurrency())), round = 0;
};

Wishes ReadWishes(std::span<const std::string> words) {
    static const std::map<std::string, int Wishes::*> NUMBERS = {
        {"--hours", &Wishes::hours}, {"--seed", &Wishes::seed}, {"--jobs", &Wishes::jobs}, {"--round", &Wishes::round}};
    constexpr int LARGEST = 100'000;
    Wishes wishes;
    for (size_t i = 0; i < words.size(); i += 2) {
        if (!NUMBERS.contains(words[i])) throw BadOption("What is " + words[i] + "? " + USAGE);
        // A missing or unreadable number becomes 0 and so fails the range check below. If an
        // option is repeated, the last number counts.
        const int number = i + 1 < words.size() ? Culture::Invariant().ReadInt(words[i + 1]).value_or(0) : 0;
        if (number < 1 || number > LARGEST)
            throw BadOption(words[i] + " needs a whole number from 1 to " + std::to_string(LARGEST));
        wishes.*NUMBERS.at(words[i]) = number;
    }
    return wishes;
}

// Creates the diaries in memory that is shared with all processes that are started later, so that these can report
// their results.
std::span<Diary> NewDiaries(size_t count) {
    void* memory = mmap(nullptr, count * sizeof(Diary), PROT_READ | PROT_WRITE, MAP_SHARED | MAP_ANONYMOUS, -1, 0);
    if (memory == MAP_FAILED) throw TrialFailure("there is not enough memory for this number of rounds");
    const std::span diaries(static_cast<Diary*>(memory), count);
    // `hasPassed` starts as false, so a round whose process dies before its end counts as failed.
    std::ranges::uninitialized_value_construct(diaries);
    return diaries;
}

// Plays several rounds in parallel, each in a process of its own.
void PlaySideBySide(std::span<const Round> rounds, std::span<Diary> diaries, const Wishes& wishes, const Path& folder) {
    for (size_t i = 0; i < rounds.size(); i++) {
        // With 4 jobs, the first four rounds start at once, and each later one waits until some
        // process has ended. Exit codes are ignored, since the diaries hold the results.
        if (i >= size_t(wishes.jobs)) wait(nullptr);
        const pid_t process = fork();
        if (process < 0) throw TrialFailure("no process can be started for the next round");
        if (process > 0) continue;
        rounds[i].Play(folder / ("round-" + std::to_string(rounds[i].number)), diaries[i], wishes.round != 0);
        // Keeps the child from continuing the loop and starting rounds itself. `_Exit` also skips
        // the exit handlers and static destructors inherited from the parent.
        std::_Exit(EXIT_SUCCESS);
    }
    while (wait(nullptr) > 0) continue;
}

// Prints the results. Returns true if no round has failed.
bool SumUp(std::span<const Diary> diaries, const Wishes& wishes) {
    std::map<std::string, double> byScene;
    double seconds = 0;
    int kills = 0, homecomings = 0, failures = 0;
    for (const Diary& diary : diaries) {
        for (size_t i = 0; i < AllScenes().size(); i++) {
            seconds += diary.seconds[i];
            if (diary.seconds[i] > 0) byScene[AllScenes()[i]] += diary.seconds[i];
        }
        kills += diary.kills;
        homecomings += diary.homecomings;
        failures += !diary.hasPassed;
    }
    // 7530 seconds are 125 minutes, printed as 2 h 5 min.
    const int minutes = int(seconds / 60);
    std::cout << "Toddler, seed " << wishes.seed << ": " << minutes / 60 << " h " << minutes % 60 << " min in "
              << byScene.size() << " of " << AllScenes().size() << " scenes, with " << kills << " kills and "
              << homecomings << " looks at home: " << failures << " of " << diaries.size() << " rounds failed."
              << std::endl;
    return failures == 0;
}

}  // namespace

bool Try(std::span<const std::string> words) {
    const Wishes wishes = ReadWishes(words);
    std::vector<Round> rounds = wishes.hours ? LongRounds(wishes.seed, wishes.hours) : ShortRounds(wishes.seed);
    if (wishes.round > std::ssize(rounds)) throw BadOption("There are " + std::to_string(rounds.size()) + " rounds");
    // The full list is built first because all rounds draw their settings from one Random in turn.
    // A round can thus only be repeated with the same `--seed` and `--hours`.
    if (wishes.round) std::erase_if(rounds, [&](const Round& round) { return round.number != wishes.round; });

    const std::span<Diary> diaries = NewDiaries(rounds.size());
    const Path folder = Files::NewTemporaryFolder();
    PlaySideBySide(rounds, diaries, wishes, folder);
    std::error_code holdsFailures;
    // Deletes the folder only if it is empty, which means that no round failed or was watched.
    // Otherwise the error is ignored and the folder stays.
    std::filesystem::remove(folder, holdsFailures);
    return SumUp(diaries, wishes);
}

}  // namespace Toddler
