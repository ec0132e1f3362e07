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

Case CaseOf(Bench& bench, const std::string& key, const std::string& value) {
    const Tour tour = bench.WithinReach(TourFor(key, bench.Saved()));
    const Values& undamaged = bench.Undamaged(tour);
    return {
        .name = key + " = " + ToJson(std::string(Text::Cut(value, 120))),
        .prepare = [=](const Path& copy) { Save::Replace(copy, key, value); },
        .play =
            [=](Child& child) {
                child.Allow("SavedData: " + key + " holds no whole number");
                tour.Play(child);
            },
        .judge =
            [&, key](const Path& copy) {
                CheckNothingElseIsLost(bench.Saved(), undamaged, Save::Read(copy).All(), key);
            },
    };
}

void Hang() {
    alarm(1);  // the bench would wait longer
    while (true) pause();
}

}  // namespace

int DamageKey(Bench& bench, const std::string& key) {
    const std::vector<std::string> values = BadValuesFor(bench.Saved().at(key));
    for (const std::string& value : values) bench.Run(CaseOf(bench, key, value));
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
        Case harmful = CaseOf(bench, "first_launch_version_code", "");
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
