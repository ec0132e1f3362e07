#include "game/core/save/SavedPictures.h"

#include "engine/draw/Texture.h"
#include "engine/system/Files.h"
#include "engine/system/Log.h"

std::string SavedPictures::FileName(int index) {
    return "Picture" + std::to_string(index) + ".png";
}

bool SavedPictures::Exists(int index) {
    return WrittenAt(index).has_value();
}

std::optional<std::filesystem::file_time_type> SavedPictures::WrittenAt(int index) {
    std::error_code unreadable;
    const auto time = std::filesystem::last_write_time(Files::DataFolder() / FileName(index), unreadable);
    return unreadable ? std::nullopt : std::optional(time);
}

std::shared_ptr<Texture> SavedPictures::Load(int index) {
    try {
        const auto bytes = Files::Read(Files::DataFolder() / FileName(index));
        if (!bytes) return nullptr;
        if (auto picture = Texture::FromPng(*bytes)) return picture;
        Log::Warning(FileName(index) + " is damaged: it can't be read as a PNG image");
    } catch (const FileError& error) {
        Log::Warning(error.what());
    }
    return nullptr;
}

void SavedPictures::Write(int index, std::string_view png) {
    if (png.empty()) throw FileError(FileName(index) + ": the picture couldn't be encoded as a PNG image");
    Files::Write(Files::DataFolder() / FileName(index), png);
}
