/*
 * Turns the three files on disk into pairs and writes finished JSON text back. Reading runs on the
 * calling thread: each candidate is parsed and checked for a usable key, and the first that passes
 * supplies all pairs, so copies are never mixed. Writing is queued under one shared work name,
 * which keeps saves, waits and delays in order. Damaged files are reported and passed over, while
 * a write that can't be verified throws inside its background job.
 */
#include "sdk/core/save/SavedDataFile.h"

#include <algorithm>

#include "engine/system/JsonText.h"
#include "engine/system/Text.h"
#include "sdk/core/VemraLogger.h"
#include "sdk/core/save/SavedData.h"

namespace {
constexpr const char* WORK = "saved data";
constexpr size_t LEAST_LENGTH = 100'000;  // in UTF-16 units; `Pad` fills up shorter files with spaces

// The fields are named like the JSON keys in the file.
struct SavedDataParserPair {
    std::string k, v;
    RECORD(k, v)
};
struct SavedDataParserPairs {
    std::vector<SavedDataParserPair> pairs;
    RECORD(pairs)
};

SavedDataParserPairs Parse(std::string_view text) {
    SavedDataParserPairs parsed;
    ReadJson(text, "saved data", [&](const Json& json, FieldReader& reader) {
        if (!JsonValue::IsObject(json)) throw JsonError("the file contains no pairs");
        FieldTraits<SavedDataParserPairs>::Read(parsed, json, reader);
    });
    return parsed;
}

void Complain(const std::string& message) {
    SavedData::SendError(message);
    VemraLogger::Log(message);
}

// A missing file gives no value without a report, since that is normal before the first save. Only
// a file that exists but can't be used is reported.
std::optional<SavedDataParserPairs> ReadSavedData(const Path& file) {
    try {
        const auto text = Files::Read(file);
        if (!text) return std::nullopt;
        // A valid file contains at least the player's id. If an empty one were accepted, a new game would begin
        // although there is a backup.
        SavedDataParserPairs parsed = Parse(*text);
        // `all_of` is also true for an empty list, so this rejects both a file without pairs and
        // one whose keys are all empty.
        if (std::ranges::all_of(parsed.pairs, &std::string::empty, &SavedDataParserPair::k))
            throw JsonError("the file contains no pairs");
        return parsed;
    } catch (const std::exception& error) {
        // Don't log the folders, since their names may contain the user's name.
        Complain("SavedData::GetSavedData: Failed To read " + file.filename().string() + " " + error.what());
    }
    return std::nullopt;
}

bool IsJsonFileValid(const Path& file) {
    try {
        const auto text = Files::Read(file);
        if (text) return Parse(*text), true;
        Complain("SavedData::IsJsonFileValid: saved data doesn't exists");
    } catch (const std::exception& error) {
        Complain(std::string("SavedData::IsJsonFileValid: ") + error.what());
    }
    return false;
}

void Pad(std::string& text) {
    const size_t length = Text::Length16(text);
    // A text of 40 units gets a line break and 99,959 spaces, which makes exactly 100,000. The
    // check also keeps the subtraction from wrapping below zero.
    if (length < LEAST_LENGTH) text.append("\n").append(LEAST_LENGTH - length - 1, ' ');
}

void WriteCopies(const Path& folder, std::string text) {
    const Path main = folder / SavedDataFile::MAIN, temporary = folder / SavedDataFile::TEMPORARY;
    Pad(text);
    Files::Write(temporary, text);
    // Throwing here, before the main file is touched, leaves the previous save and its backup as
    // they were.
    if (!IsJsonFileValid(temporary)) throw FileError("The file that was just saved cannot be read");
    if (std::filesystem::exists(main)) {
        Files::Replace(temporary, main, folder / SavedDataFile::BACKUP);
    } else {
        // Without a main file there is nothing to back up. Copying keeps the temporary file as a
        // second copy.
        Files::Copy(temporary, main);
    }
}
}  // namespace

SavedPairs SavedDataFile::GetSavedData(bool* isMain) {
    SavedPairs pairs;
    for (const char* name : {MAIN, TEMPORARY, BACKUP}) {
        const auto copy = ReadSavedData(Files::DataFolder() / name);
        // Set again for each file tried, so a fallback ends with false. Comparing the pointers is
        // enough, because the list holds `MAIN` itself.
        if (isMain) *isMain = copy && name == MAIN;
        if (!copy) continue;
        if (name != MAIN) VemraLogger::Log(std::string("Saved data taken from ") + name);
        for (const auto& [key, value] : copy->pairs) pairs.Set(key, value);
        break;
    }
    return pairs;
}

bool SavedDataFile::MainExists() {
    return std::filesystem::exists(Files::DataFolder() / MAIN);
}

bool SavedDataFile::CanBeRead(const Path& folder) {
    return ReadSavedData(folder / MAIN) || ReadSavedData(folder / TEMPORARY) || ReadSavedData(folder / BACKUP);
}

Work<void> SavedDataFile::SaveToFile(std::string text, const Path& folder) {
    const Path place = folder.empty() ? Files::DataFolder() : Files::Inside(Files::DataFolder(), folder);
    return Background::Run(WORK, [place, text = std::move(text)]() mutable { WriteCopies(place, std::move(text)); });
}

void SavedDataFile::WaitForWrites() {
    Background::WaitFor(WORK);
}

void SavedDataFile::WriteAfter(Work<void> other) {
    // The job only waits, but it occupies its place in the queue, so writes added later start
    // after `other`.
    Background::Run(WORK, [other] { other.Wait(); });
}

void SavedDataFile::Delete() {
    // Delete the main file last, since without it the game would load one of the older copies.
    for (const char* name : {BACKUP, TEMPORARY, MAIN}) {
        const Path file = Files::DataFolder() / name;
        if (!std::filesystem::exists(file)) continue;
        Files::Delete(file);
        VemraLogger::Log(std::string("Data cleared from ") + name);
    }
}
