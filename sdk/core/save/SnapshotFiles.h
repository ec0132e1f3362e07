// Which files are the game, and how they get into a snapshot and out of it. All copying happens aside, in a workplace;
// only renames touch the game or a snapshot, all or none. What fails throws.
#pragma once

#include "sdk/core/save/Workplace.h"

namespace Harbleck::SavedDataManager {

class SnapshotFiles {
public:
    static Path SnapshotsFolder();
    // Only for a name that is a plain folder inside the snapshots' own.
    static Path FolderOf(const std::string& name);

    // Writes the game as it is now into the snapshot of this name.
    static void Store(const std::string& name);
    // The files below one folder that belong to a game.
    static void CopyGame(const Path& from, const Path& to);
    static void CheckGame(const Path& folder);
    // The workplace's fresh files take the place of those in the data folder, and the preferences are deleted.
    static void MoveIn(Workplace& prepared);
    static void ClearCachedFiles();
};

}  // namespace Harbleck::SavedDataManager
