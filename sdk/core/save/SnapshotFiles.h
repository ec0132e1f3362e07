// Saves the current game as a snapshot, and loads it again. If saving or loading fails, the function throws, and the
// old files stay unchanged.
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
    // Replaces the current game's files with the new ones in `prepared`. Also deletes the preferences, since they
    // contain values of the old game.
    static void MoveIn(Workplace& prepared);
    static void ClearCachedFiles();
};

}  // namespace Harbleck::SavedDataManager
