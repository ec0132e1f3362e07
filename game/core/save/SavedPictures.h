// The pictures that the player has painted: one PNG file each, next to the saved data. The colouring scene writes the
// files, and the main room shows them on the wall.
#pragma once

#include <filesystem>
#include <memory>
#include <optional>
#include <string>

#include "sdk/core/save/SavedKey.h"

class Texture;

class SavedPictures {
public:
    // Whether the player has left a picture without "Done", so that its painting can be continued.
    static constexpr SavedKey<bool> IS_UNFINISHED{"UnfinishedPicture*", false, Saving::Soon};

    static std::string FileName(int index);
    static bool Exists(int index);
    // Returns when the picture's file was last written; empty if there is no file.
    static std::optional<std::filesystem::file_time_type> WrittenAt(int index);
    // Returns null if the file is missing or damaged. `Load` and `Write` are too slow for the main thread.
    static std::shared_ptr<Texture> Load(int index);
    // If this throws a `FileError`, the picture that was saved before is kept.
    static void Write(int index, std::string_view png);
};
