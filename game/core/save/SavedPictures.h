// The pictures that the player has coloured: one PNG file for each, beside the saved data. The file is all there is of
// a picture; the colouring scene writes it, and the main room hangs it on the wall.
#pragma once

#include <filesystem>
#include <memory>
#include <optional>
#include <string>

class Texture;

class SavedPictures {
public:
    static std::string FileName(int index);
    static bool Exists(int index);
    // None if it is missing.
    static std::optional<std::filesystem::file_time_type> WrittenAt(int index);
    // None if it is missing, or can't be read as a picture. Like writing, it takes too long for a frame.
    static std::shared_ptr<Texture> Load(int index);
    // Whole or not at all: where it throws a FileError, the old picture is still there.
    static void Write(int index, std::string_view png);
};
