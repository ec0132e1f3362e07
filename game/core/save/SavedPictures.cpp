#include "game/core/save/SavedPictures.h"

#include "engine/draw/Texture.h"
#include "engine/system/Files.h"
#include "engine/system/Log.h"

std::string SavedPictures::FileName(int index) {
    return "Picture" + std::to_string(index) + ".png";
}

std::string SavedPictures::NewFileName(int index) {
    return "New" + FileName(index);
}

std::string SavedPictures::FileToContinue(int index) {
    std::error_code unreadable;
    if (std::filesystem::exists(Files::DataFolder() / NewFileName(index), unreadable)) return NewFileName(index);
    return IS_UNFINISHED[index]() ? FileName(index) : "";
}

bool SavedPictures::Exists(int index) {
    return WrittenAt(index).has_value();
}

std::optional<std::filesystem::file_time_type> SavedPictures::WrittenAt(int index) {
    std::error_code unreadable;
    const auto time = std::filesystem::last_write_time(Files::DataFolder() / FileName(index), unreadable);
    return unreadable ? std::nullopt : std::optional(time);
}

std::shared_ptr<Texture> SavedPictures::Load(const std::string& fileName) {
    try {
        const auto bytes = Files::Read(Files::DataFolder() / fileName);
        if (!bytes) return nullptr;
        if (auto picture = Texture::FromPng(*bytes)) return picture;
        Log::Warning(fileName + " is damaged: it can't be read as a PNG image");
    } catch (const FileError& error) {
        Log::Warning(error.what());
    }
    return nullptr;
}

// Saves the painting under the new name first, and then renames the file, which replaces the picture on the wall in a
// single step. So a game that is killed at any moment leaves no outdated painting behind that the player would
// continue.
void SavedPictures::Write(int index, std::string_view png) {
    WriteNew(index, png);
    std::error_code error;
    std::filesystem::rename(Files::DataFolder() / NewFileName(index), Files::DataFolder() / FileName(index), error);
    if (error) throw FileError("Cannot replace " + FileName(index) + ": " + error.message());
}

void SavedPictures::WriteNew(int index, std::string_view png) {
    if (png.empty()) throw FileError(NewFileName(index) + ": the picture couldn't be encoded as a PNG image");
    Files::Write(Files::DataFolder() / NewFileName(index), png);
}
