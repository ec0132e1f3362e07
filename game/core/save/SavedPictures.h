// The pictures that the player has painted: PNG files next to the saved data. The colouring scene writes the files, and
// the main room shows them on the wall.
//
// The wall shows "Picture3.png". If the player colours a finished picture again, the new painting is saved as
// "NewPicture3.png" until it is finished, too. Then this file replaces the old one.
#pragma once

#include <filesystem>
#include <memory>
#include <optional>
#include <string>

#include "sdk/core/save/SavedKey.h"

class Texture;

class SavedPictures {
public:
    // Whether the player has left the picture on the wall without "Done", so that its painting can be continued.
    static constexpr SavedKey<bool> IS_UNFINISHED{"UnfinishedPicture*", false, Saving::Soon};

    static std::string FileName(int index);
    static bool Exists(int index);
    static bool IsFinished(int index) { return Exists(index) && !IS_UNFINISHED[index](); }
    // Returns when the picture's file was last written; empty if there is no file.
    static std::optional<std::filesystem::file_time_type> WrittenAt(int index);
    // Returns null if the file is missing or damaged. `Load` and `Write` are too slow for the main thread.
    static std::shared_ptr<Texture> Load(int index) { return Load(FileName(index)); }
    static std::shared_ptr<Texture> Load(const std::string& fileName);
    // Puts this painting on the wall. If this throws a `FileError`, the picture that was saved before is kept.
    static void Write(int index, std::string_view png);

    // --- A new painting of a finished picture
    static std::string NewFileName(int index);
    static void WriteNew(int index, std::string_view png);

    // The file with the painting that the player can continue; empty if the page starts white.
    static std::string FileToContinue(int index);
};
