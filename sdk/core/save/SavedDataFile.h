// The saved data on the disk, in three copies. A save writes the temporary one, looks whether it can be read, and only
// then puts it in the place of the main one, which stays as the backup. So the power may go out at any moment.
#pragma once

#include "engine/system/Background.h"
#include "engine/system/Files.h"
#include "sdk/core/save/SavedPairs.h"

class SavedDataFile {
public:
    // From the first copy that can be read; nothing if none can.
    static SavedPairs GetSavedData();
    static bool MainExists();
    // Whether a store would find a game in this folder.
    static bool CanBeRead(const Path& folder);

    // In the background, one after the other, each the whole text. The folder is one inside the data folder.
    static Work<void> SaveToFile(std::string text, const Path& folder = {});
    static void WaitForWrites();
    // What is written from here on begins when this is over.
    static void WriteAfter(Work<void> other);

    // All three.
    static void Delete();

    static constexpr const char* MAIN = "saved_data.json";
    static constexpr const char* TEMPORARY = "saved_data_temp.json";
    static constexpr const char* BACKUP = "saved_data_backup.json";
};
