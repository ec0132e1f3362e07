// Copies the files of a saved game into a snapshot and back. The copies are prepared in a `Workplace`; the files of the
// game and of existing snapshots are only renamed, either all of them or none. All functions throw if they fail.
#pragma once

#include "sdk/core/save/Workplace.h"

namespace Harbleck::SavedDataManager {

class SnapshotFiles {
public:
    static Path SnapshotsFolder();
    // Throws if `name` can't be the name of a single folder.
    static Path FolderOf(const std::string& name);

    // Saves the current game as a snapshot with this name.
    static void Store(const std::string& name);
    // Copies the files in `from` that belong to a saved game.
    static void CopyGame(const Path& from, const Path& to);
    static void CheckGame(const Path& folder);
    // Replaces the files in the data folder with those in `prepared.Fresh()`, and deletes the preferences.
    static void MoveIn(Workplace& prepared);
    static void ClearCachedFiles();
};

}  // namespace Harbleck::SavedDataManager
