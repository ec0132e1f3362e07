// The saved data on the disk, in three files: main, temporary and backup. A save writes the temporary file and checks
// that it can be read. Then the main file becomes the backup, and the temporary file becomes the main file. So there is
// always a valid file, even if the device loses power.
#pragma once

#include "engine/system/Background.h"
#include "engine/system/Files.h"
#include "sdk/core/save/SavedPairs.h"

class SavedDataFile {
public:
    // Reads the main file or, if that isn't valid, the temporary file or the backup. Returns no pairs if none is valid.
    // Sets `isMain` to whether the main file was valid.
    static SavedPairs GetSavedData(bool* isMain = nullptr);
    static bool MainExists();
    // Whether the folder contains a valid saved game.
    static bool CanBeRead(const Path& folder);

    // Writes the whole text in the background, after all earlier writes. `folder` must be inside the data folder; if it
    // is empty, the data folder itself is used.
    static Work<void> SaveToFile(std::string text, const Path& folder = {});
    static void WaitForWrites();
    // Delays later writes until `other` has finished, for example until the preferences are written.
    static void WriteAfter(Work<void> other);

    // Deletes the saved game, including its backup.
    static void Delete();

    static constexpr const char* MAIN = "saved_data.json";
    static constexpr const char* TEMPORARY = "saved_data_temp.json";
    static constexpr const char* BACKUP = "saved_data_backup.json";
};
