// Which files are the game, and how they get into a snapshot and out of it. All copying happens aside, in a workplace;
// only renames touch the game or a snapshot, and those are taken back if one of them fails. What fails throws.
#pragma once

#include "engine/system/Files.h"

namespace Harbleck::SavedDataManager {

// A folder in the data folder that is no part of any snapshot, and is gone with this object.
class Workplace {
public:
    Workplace();
    ~Workplace();
    Workplace(const Workplace&) = delete;

    Path Fresh() const { return folder / "new"; }  // what is to take the place of something
    Path Stale() const { return folder / "old"; }  // what has made room for it
    // It holds the only copy of something.
    void Keep() { isKept = true; }

private:
    Path folder;
    bool isKept = false;
};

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
    // The workplace's fresh files take the place of those in the data folder.
    static void MoveIn(Workplace& prepared);
    static void ClearCachedFiles();
};

}  // namespace Harbleck::SavedDataManager
