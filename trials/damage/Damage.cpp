#include "trials/damage/Damage.h"

#include <iostream>

#include "engine/system/Culture.h"
#include "engine/system/Random.h"
#include "trials/damage/DamagedValues.h"
#include "trials/damage/FullDisk.h"
#include "trials/damage/Keys.h"

namespace Damage {
namespace {

constexpr const char* USAGE = "damage PLAYER_FOLDER [--short] [--only TEXT] [--jobs N] [--seed N]";

struct Wishes {
    Path player;
    bool isShort = false;
    std::string only;
    int jobs = 3, seed = 1;
};

Wishes ReadWishes(std::span<const std::string> words) {
    Wishes wishes;
    for (auto word = words.begin(); word != words.end(); word++) {
        const auto value = [&] {
            if (word + 1 == words.end()) throw BadOption(*word + " needs a value: " + USAGE);
            return *++word;
        };
        const auto count = [&] {
            const int number = Culture::Invariant().ReadInt(value()).value_or(0);
            if (number < 1) throw BadOption(word[-1] + " needs a number from 1 on, not " + *word);
            return number;
        };
        if (*word == "--short")
            wishes.isShort = true;
        else if (*word == "--only")
            wishes.only = value();
        else if (*word == "--jobs")
            wishes.jobs = count();
        else if (*word == "--seed")
            wishes.seed = count();
        else if (wishes.player.empty() && !word->starts_with("--"))
            wishes.player = *word;
        else
            throw BadOption("What is " + *word + "? " + USAGE);
    }
    if (wishes.player.empty()) throw BadOption(std::string("Whose game? ") + USAGE);
    return wishes;
}

// One of each family comes first, so that a long run tells its news early.
std::vector<std::string> ChooseKeys(const Values& saved, const Wishes& wishes) {
    std::map<std::string, std::vector<std::string>> families;
    for (const auto& [key, _] : saved)
        if (key.find(wishes.only) != key.npos || FamilyOf(key) == wishes.only) families[FamilyOf(key)].push_back(key);
    if (families.empty()) throw BadOption("No saved key has " + wishes.only + " in its name");
    Random chance(uint64_t(wishes.seed));
    std::vector<std::string> keys, others;
    for (auto& [_, members] : families) {
        std::swap(members.back(), members[size_t(chance.Int(0, int(members.size())))]);
        keys.push_back(members.back());
        others.insert(others.end(), members.begin(), members.end() - 1);
    }
    if (!wishes.isShort) keys.insert(keys.end(), others.begin(), others.end());
    return keys;
}

}  // namespace

bool Try(std::span<const std::string> words) {
    const Wishes wishes = ReadWishes(words);
    Bench bench(wishes.player, size_t(wishes.jobs), uint64_t(wishes.seed));
    const std::vector<std::string> keys = ChooseKeys(bench.Saved(), wishes);
    const bool isWhole = wishes.only.empty();
    const int proofs = isWhole ? ProveChecksOfValues(bench) + ProveChecksOfDisk(bench) : 0;
    const int disks = isWhole ? FillDisk(bench) : 0;
    int values = 0;
    for (const std::string& key : keys) values += DamageKey(bench, key, wishes.isShort);
    const int failures = bench.Finish();

    const Tour open = bench.WithinReach(Tour::Everywhere());
    std::cout << "Damage: " << values << " bad values in " << keys.size() << " of " << bench.Saved().size() << " keys"
              << (wishes.isShort ? " (one of each family)" : "") << ", " << disks << " full disks and " << proofs
              << " proofs of the checks, with " << open.scenes.size() << " of the " << Tour::Everywhere().scenes.size()
              << " scenes beyond the room open: " << failures << " failed." << std::endl;
    return failures == 0;
}

}  // namespace Damage
