#include "sdk/core/save/SnapshotFiles.h"

#include <algorithm>

#include "engine/system/Preferences.h"
#include "sdk/core/save/SavedData.h"
#include "sdk/core/save/SavedDataFile.h"

namespace Harbleck::SavedDataManager {

namespace {

// A file isn't part of the saved game if its path below the data folder contains one of these texts.
constexpr std::string_view FILES_EXCLUDE_PATHS[] = {FOLDER_NAME_GAME_SNAPSHOTS,
                                                    "app_config",
                                                    "cache/",
                                                    "GoogleService-Info",
                                                    "vungle_cache/",
                                                    "no_backup/",
                                                    ".DS_Store"};

// The files in `folder` that belong to a saved game. Their paths are relative to `folder`.
std::vector<Path> GameFilesIn(const Path& folder) {
    std::vector<Path> files;
    for (const Path& entry : Files::List(folder)) {
        const std::string below = entry.lexically_relative(folder);
        const auto excludes = [&](std::string_view part) { return below.find(part) != below.npos; };
        if (std::filesystem::is_regular_file(entry) && std::ranges::none_of(FILES_EXCLUDE_PATHS, excludes))
            files.push_back(below);
    }
    return files;
}

}  // namespace

Path SnapshotFiles::SnapshotsFolder() {
    return Files::DataFolder() / FOLDER_NAME_GAME_SNAPSHOTS;
}

Path SnapshotFiles::FolderOf(const std::string& name) {
    if (!Files::CanBeName(name)) throw FileError("Invalid name for a snapshot");
    return SnapshotsFolder() / name;
}

void SnapshotFiles::Store(const std::string& name) {
    const Path snapshot = FolderOf(name);
    Workplace workplace;
    SavedData::Save();
    // Export the current values instead of copying the saved files, which are outdated if the last save has failed.
    SavedData::Export(workplace.Fresh().lexically_relative(Files::DataFolder()));
    SavedDataFile::WaitForWrites();
    CheckGame(workplace.Fresh());
    CopyGame(Files::DataFolder(), workplace.Fresh());

    std::vector<Workplace::Move> moves{{workplace.Fresh(), snapshot}};
    if (std::filesystem::exists(snapshot)) moves.insert(moves.begin(), {snapshot, workplace.Stale()});
    workplace.BeginExchange(moves);
    workplace.FinishExchange();
}

void SnapshotFiles::CopyGame(const Path& from, const Path& to) {
    for (const Path& file : GameFilesIn(from))
        if (!std::filesystem::exists(to / file)) Files::Copy(from / file, to / file);
}

void SnapshotFiles::CheckGame(const Path& folder) {
    if (!SavedDataFile::CanBeRead(folder)) throw FileError("The snapshot contains no valid saved game");
}

void SnapshotFiles::MoveIn(Workplace& prepared) {
    SavedDataFile::WaitForWrites();
    const Path data = Files::DataFolder();
    std::vector<Workplace::Move> moves;
    for (const Path& file : GameFilesIn(data)) moves.push_back({data / file, prepared.Stale() / file});
    for (const Path& file : GameFilesIn(prepared.Fresh())) moves.push_back({prepared.Fresh() / file, data / file});
    prepared.BeginExchange(moves);
    prepared.FinishExchange();
    // Delete the preferences, otherwise some values of the previous game would appear in the loaded one. Don't delete
    // them earlier: if the exchange is undone, they may have newer values than the previous game's files.
    Preferences::DeleteAll();
    try {
        Preferences::Flush().Wait();
    } catch (const std::exception&) {
        // The error is already logged, and the next flush tries again.
    }
}

void SnapshotFiles::ClearCachedFiles() {
    for (const Path& file : GameFilesIn(Files::DataFolder())) Files::Delete(Files::DataFolder() / file);
}

}  // namespace Harbleck::SavedDataManager
