#include "sdk/core/save/Workplace.h"

#include <ranges>
#include <sstream>

#include "engine/system/Crypto.h"
#include "sdk/core/VemraLogger.h"

namespace Harbleck::SavedDataManager {

namespace {

namespace fs = std::filesystem;

const std::string WORKPLACE_PREFIX = std::string(FOLDER_NAME_GAME_SNAPSHOTS) + "_";
constexpr const char* STALE = "old";
// The journal: the old and the new path of each rename, relative to the data folder. Each path ends with a zero byte,
// which can't be part of a file name.
constexpr const char* JOURNAL = "moves";

void WriteJournal(const Path& workplace, const std::vector<Workplace::Move>& moves) {
    std::string text;
    for (const auto& [from, to] : moves)
        for (const Path& path : {from, to}) text += path.lexically_relative(Files::DataFolder()).string() + '\0';
    Files::Write(workplace / JOURNAL, text);
}

std::vector<Workplace::Move> ReadJournal(const Path& workplace) {
    std::istringstream text(Files::Read(workplace / JOURNAL).value_or(""));
    std::vector<Workplace::Move> moves;
    for (std::string from, to; std::getline(text, from, '\0') && std::getline(text, to, '\0');)
        moves.push_back({Files::Inside(Files::DataFolder(), from), Files::Inside(Files::DataFolder(), to)});
    return moves;
}

void Rename(const Path& from, const Path& to) {
    std::error_code error;
    fs::create_directories(to.parent_path(), error);
    if (!error) fs::rename(from, to, error);
    if (error) throw FileError("Cannot move " + from.filename().string() + ": " + error.message());
}

// Removes the folders above `file` that are empty. Otherwise such a folder could be in the way when a file of the same
// name is restored.
void RemoveEmptyFoldersAbove(const Path& file) {
    for (Path folder = file.parent_path(); fs::is_directory(folder) && fs::is_empty(folder);
         folder = folder.parent_path())
        fs::remove(folder);
}

// Undoes the renames that are listed in the journal. Skips those that were never carried out or are already undone.
void TakeBack(const Path& workplace) {
    const auto moves = ReadJournal(workplace);
    if (moves.empty()) return;
    for (const auto& [from, to] : moves | std::views::reverse) {
        if (fs::exists(to) && !fs::exists(from)) Rename(to, from);
        RemoveEmptyFoldersAbove(to);
    }
    if (fs::exists(workplace / STALE))
        throw FileError("Some files could not be moved back, because there are others in their place");
    Files::Delete(workplace / JOURNAL);
}

// Undoes unfinished file moves and deletes the temporary folder. If that fails, the folder is kept, since it may
// contain the only copy of a file.
void ClearUp(const Path& workplace) {
    try {
        TakeBack(workplace);
        Files::Delete(workplace);
    } catch (const std::exception& failure) {
        VemraLogger::LogError("Could not clean up the folder " + workplace.filename().string() + ": " + failure.what());
    }
}

}  // namespace

Workplace::Workplace() : folder(Files::DataFolder() / (WORKPLACE_PREFIX + Crypto::NewGuid())) {
    fs::create_directories(Fresh());
}

Workplace::~Workplace() {
    ClearUp(folder);
}

Path Workplace::Stale() const {
    return folder / STALE;
}

void Workplace::BeginExchange(const std::vector<Move>& moves) {
    WriteJournal(folder, moves);
    try {
        for (const auto& [from, to] : moves) {
            Rename(from, to);
            if (*afterEachMove) (*afterEachMove)();
        }
    } catch (const std::exception&) {
        TakeBack(folder);
        throw;
    }
}

void Workplace::FinishExchange() {
    Files::Delete(folder / JOURNAL);
}

void Workplace::ClearUpAfterKill() {
    std::error_code noDataYet;
    for (const auto& entry : fs::directory_iterator(Files::DataFolder(), noDataYet))
        if (entry.path().filename().string().starts_with(WORKPLACE_PREFIX)) ClearUp(entry);
}

}  // namespace Harbleck::SavedDataManager
