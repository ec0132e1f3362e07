/*
 * Reads the command line, then tests the saved games of a journey: first the last one, then the
 * earlier ones in the order of their paths. This order matters, since `met` remembers which keys
 * have been seen, and an earlier game is mainly used for keys that are new. Each tested game has
 * its own `Bench`. `DamageAll` collects the failures of that bench, so it must come after the
 * tests of disk and files. `SumUp` turns the counts into the trial's result.
 */
#include "trials/damage/Damage.h"

#include <iostream>
#include <set>

#include "engine/system/Culture.h"
#include "engine/system/Random.h"
#include "trials/damage/DamagedValues.h"
#include "trials/damage/FullDisk.h"
#include "trials/damage/Keys.h"
#include "trials/damage/LostFiles.h"
#include "trials/journey/Journey.h"

namespace Damage {
namespace {

constexpr const char* USAGE = "damage JOURNEY_FOLDER [--short] [--only TEXT] [--save NAME] [--jobs N] [--seed N]";

struct Wishes {
    Path journey;
    bool isShort = false;
    std::string only, save;
    int jobs = 3, seed = 1;
};

Wishes ReadWishes(std::span<const std::string> words) {
    Wishes wishes;
    for (auto word = words.begin(); word != words.end(); word++) {
        // Moves `word` on to the value, so that the loop doesn't take the value for the next
        // option.
        const auto value = [&] {
            if (word + 1 == words.end()) throw BadOption(*word + " needs a value: " + USAGE);
            return *++word;
        };
        const auto count = [&] {
            const int number = Culture::Invariant().ReadInt(value()).value_or(0);
            // `value` has already moved `word`, so `word[-1]` is the option and `*word` its value.
            // A text that is no whole number counts as 0 and is refused too.
            if (number < 1) throw BadOption(word[-1] + " needs a number from 1 on, not " + *word);
            return number;
        };
        if (*word == "--short")
            wishes.isShort = true;
        else if (*word == "--only")
            wishes.only = value();
        else if (*word == "--save")
            wishes.save = value();
        else if (*word == "--jobs")
            wishes.jobs = count();
        else if (*word == "--seed")
            wishes.seed = count();
        else if (wishes.journey.empty() && !word->starts_with("--"))
            wishes.journey = *word;
        else
            throw BadOption("What is " + *word + "? " + USAGE);
    }
    if (wishes.journey.empty()) throw BadOption(std::string("Which journey? ") + USAGE);
    return wishes;
}

// Chooses the saved values to damage. One of each group of similar values comes first, so that a long test finds most
// faults early.
std::vector<std::string> ChooseKeys(const std::vector<std::string>& offered, const Wishes& wishes) {
    std::map<std::string, std::vector<std::string>> families;
    // An empty `only` is found in every key, so without this option nothing is left out.
    for (const std::string& key : offered)
        if (key.find(wishes.only) != key.npos || FamilyOf(key) == wishes.only) families[FamilyOf(key)].push_back(key);
    // With the same seed and the same offered keys, the choice is the same again.
    Random chance(uint64_t(wishes.seed));
    std::vector<std::string> keys, others;
    for (auto& [_, members] : families) {
        // Moves a random member to the back, where it is easy to split off. If "Egg1" is drawn
        // from "Egg1", "Egg2" and "Egg3", the order becomes "Egg3", "Egg2", "Egg1". Then "Egg1" is
        // tested early, and the other two later or, in a short trial, not at all.
        std::swap(members.back(), members[size_t(chance.Int(0, int(members.size())))]);
        keys.push_back(members.back());
        others.insert(others.end(), members.begin(), members.end() - 1);
    }
    if (!wishes.isShort) keys.insert(keys.end(), others.begin(), others.end());
    return keys;
}

// Tests one saved game after the other, and counts the test cases.
class Series {
public:
    // Keeps only a reference, so the wishes must outlive the series.
    explicit Series(const Wishes& wishes) : wishes(wishes) {}

    void TryLast();
    void TryEarlier(const Path& player);
    // Prints a summary. Returns true if no case has failed.
    bool SumUp() const;

private:
    Bench BenchFor(const Path& player) const { return {player, size_t(wishes.jobs), uint64_t(wishes.seed)}; }
    bool IsWished(const Path& player) const { return player.filename().string().starts_with(wishes.save); }
    bool IsWhole() const { return wishes.only.empty(); }
    // Returns true only once for each key. In a short trial, similar keys, such as "Egg1" and "Egg2", count as the same
    // key.
    bool Meet(const std::string& key) { return met.insert(wishes.isShort ? FamilyOf(key) : key).second; }
    void DamageAll(Bench& bench, const std::vector<std::string>& chosen);

    const Wishes& wishes;
    std::set<std::string> met;
    int saves = 0, keys = 0, values = 0, disks = 0, losses = 0, proofs = 0, failures = 0;
};

void Series::TryLast() {
    const Path player = wishes.journey / Journey::PLAYER;
    std::vector<std::string> all;
    // The keys are marked as met even if `--save` excludes this game. So the earlier games are
    // offered the same keys with and without that option.
    for (const auto& [key, _] : Bench::Peek(player)) Meet(all.emplace_back(key));
    if (!IsWished(player)) return;
    Bench bench = BenchFor(player);
    // `WithinReach` drops locked scenes without a message, so the tours would skip them unnoticed.
    if (bench.WithinReach(Tour::Everywhere()) != Tour::Everywhere())
        throw TrialFailure("not every scene is unlocked at the end of the journey");
    if (IsWhole()) {
        proofs += ProveChecksOfValues(bench) + ProveChecksOfDisk(bench);
        disks += FillDisk(bench);
        losses += LoseFilesAndPreferences(bench);
    }
    DamageAll(bench, ChooseKeys(all, wishes));
}

void Series::TryEarlier(const Path& player) {
    const std::string moment = player.filename();
    const Values saved = Bench::Peek(player);
    std::vector<std::string> offered;
    // `Meet` must come first, because it also marks the key. Behind a true `IsAliveAt` it would be
    // skipped, and a later game would take the key for a new one.
    for (const auto& [key, _] : saved)
        if (Meet(key) || IsAliveAt(moment, key, saved)) offered.push_back(key);
    const std::vector<std::string> chosen = ChooseKeys(offered, wishes);
    if (chosen.empty() || !IsWished(player)) return;
    Bench bench = BenchFor(player);
    if (IsWhole() && moment == "egg") disks += BuyOnFullDisk(bench);
    DamageAll(bench, chosen);
}

void Series::DamageAll(Bench& bench, const std::vector<std::string>& chosen) {
    // This counts bad values, not runs: `DamageKey` may use a value for a second run, with
    // minigames.
    for (const std::string& key : chosen) values += DamageKey(bench, key, wishes.isShort);
    // Includes the failed cases of disk, files and proofs that were started on this bench before.
    failures += bench.Finish();
    keys += int(chosen.size());
    saves += !chosen.empty();
}

bool Series::SumUp() const {
    // Without this, a mistyped filter would look like a trial that has passed.
    if (keys == 0) throw BadOption("No saved key matches --only and --save");
    std::cout << "Damage: " << values << " bad values in " << keys << " keys of " << saves << " saved games"
              << (wishes.isShort ? " (one of each family)" : "") << ", " << disks << " full disks, " << losses
              << " loss of all files in turn and " << proofs << " proofs of the checks: " << failures << " failed."
              << std::endl;
    return failures == 0;
}

}  // namespace

bool Try(std::span<const std::string> words) {
    const Wishes wishes = ReadWishes(words);
    const Path earlier = wishes.journey / Journey::EARLIER;
    // Checked before the first run, so that an incomplete journey is noticed at once and not after
    // a long test.
    for (const std::string& moment : Moments())
        if (!exists(earlier / moment)) throw TrialFailure("the journey has not saved " + (earlier / moment).string());
    Series series(wishes);
    series.TryLast();
    // The set sorts the folders, since a directory is listed in no particular order. The order
    // decides which game is the first to offer a key that several of them contain.
    for (const Path& player : std::set<Path>(std::filesystem::directory_iterator(earlier), {}))
        series.TryEarlier(player);
    return series.SumUp();
}

}  // namespace Damage
