// The saved data on the disk, in three files. A save writes the temporary file, checks that it can be read, and only
// then replaces the main file, which becomes the backup. So there is always a valid file, even if the device loses
// power at any moment.
#pragma once

#include "engine/system/Background.h"
#include "engine/system/Files.h"
#include "sdk/core/save/SavedPairs.h"

class SavedDataFile {
public:
    // Reads the first of the three files that is valid. Empty if there is none.
    static SavedPairs GetSavedData();
    static bool MainExists();
    // Whether the folder contains a valid saved game.
    static bool CanBeRead(const Path& folder);

    // Writes the whole text in the background, after all earlier writes. `folder` must be inside the data folder; if it
    // is empty, the data folder itself is used.
    static Work<void> SaveToFile(std::string text, const Path& folder = {});
    static void WaitForWrites();
    // Later writes wait until `other` has finished.
    static void WriteAfter(Work<void> other);

    // Deletes all three files.
    static void Delete();

    static constexpr const char* MAIN = "saved_data.json";
    static constexpr const char* TEMPORARY = "saved_data_temp.json";
    static constexpr const char* BACKUP = "saved_data_backup.json";
};
