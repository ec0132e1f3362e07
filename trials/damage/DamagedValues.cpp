#include "trials/damage/DamagedValues.h"

#include <unistd.h>

#include <csignal>

#include "engine/system/JsonText.h"
#include "engine/system/Log.h"
#include "engine/system/Text.h"
#include "sdk/core/save/SavedData.h"
#include "trials/damage/BadValues.h"
#include "trials/damage/Keys.h"

namespace Damage {
namespace {

// A test case in which one saved value is damaged. It passes if the simulated player can visit all scenes of the tour.
Case Playing(const std::string& key, const std::string& value, const Tour& tour) {
    const auto play = [=](Child& child) {
        // The game may log that this value is invalid, but no other error.
        child.Allow("SavedData: " + key + " holds no whole number");
        if (FamilyOf(key) == "Naming<pet>") child.Allow("not found in database");
        tour.Play(child);
    };
    return {.name = key + " = " + ToJson(std::string(Text::Cut(value, 200))),
            .needsPicture = tour.NeedsPicture(),
            .prepare = [=](const Path& copy) { Save::Replace(copy, key, value); },
            .play = play};
}

Case Looking(Bench& bench, const std::string& key, const std::string& value, const Tour& tour) {
    Case looking = Playing(key, value, tour);
    looking.judge = [&before = bench.Saved(), &undamaged = bench.Undamaged(tour), key](const Path& copy) {
        CheckNothingElseIsLost(before, undamaged, Save::Read(copy).All(), key);
    };
    return looking;
}

void Hang() {
    alarm(1);  // kills the process after one second; the usual time limit in `Bench` is much longer
    while (true) pause();
}

}  // namespace

int DamageKey(Bench& bench, const std::string& key, bool isShort) {
    const std::vector<std::string> values = BadValuesFor(bench.Saved().at(key));
    Tour tour = bench.WithinReach(TourFor(key, bench.Saved()));
    for (const std::string& value : values) bench.Run(Looking(bench, key, value, tour));
    tour.playsGames = true;
    // In a short trial, minigames are tested with only three bad values: an empty text, the largest and the smallest
    // integer.
    constexpr size_t FEW = 3;
    const size_t games = !SteersPlay(key) && !tour.raisesYoung ? 0 : isShort ? FEW : values.size();
    for (size_t i = 0; i < games; i++) bench.Run(Playing(key, values[i], tour));
    return int(values.size());
}

int ProveChecksOfValues(Bench& bench) {
    const std::pair<const char*, void (*)()> HARMS[] = {
        {"SmallBlueNumber is gone", [] { SavedData::DeleteKey("SmallBlueNumber"); }},
        {"SmallBlue has become -1", [] { SavedData::SetInt("SmallBlue", -1); }},
        {"an error was logged", [] { Log::Error("on purpose"); }},
        {"crashed", [] { raise(SIGKILL); }},
        {"hung", Hang},
    };
    for (const auto& [words, harm] : HARMS) {
        Case harmful = Looking(bench, "first_launch_version_code", "", {});
        harmful.name = std::string("On purpose, ") + words;
        harmful.play = [play = harmful.play, harm](Child& child) {
            play(child);
            harm();
        };
        harmful.mustFailWith = words;
        bench.Run(harmful);
    }
    return int(std::size(HARMS));
}

}  // namespace Damage
