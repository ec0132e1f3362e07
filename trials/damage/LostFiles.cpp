/*
 * Starts the game once with its data files gone, so that it has only the preferences to restore
 * from, then removes those from the same copy and starts it again, which leaves the files written
 * in between as the only source.
 */
#include "trials/damage/LostFiles.h"

#include "trials/damage/Keys.h"

namespace Damage {

static void Delete(const Path& folder, std::string_view beginning) {
    for (const Path& file : Files::List(folder))
        if (file.filename().string().starts_with(beginning)) Files::Delete(file);
}

int LoseFilesAndPreferences(Bench& bench) {
    const Values& undamaged = bench.Undamaged({});
    bench.Run({
        .name = "Files lost, then preferences lost",
        .prepare = [](const Path& copy) { Delete(copy / "data", "saved_data"); },
        .play = Tour::Enter,
        .judge =
            [&](const Path& copy) {
                Delete(copy, "preferences");
                bench.Sit(copy, Tour::Enter);
                // Passing "session_num" as the damaged key exempts it from the comparison.
                CheckNothingElseIsLost(bench.Saved(), undamaged, Save::Read(copy).All(), "session_num");
            },
    });
    return 1;
}

}  // namespace Damage
