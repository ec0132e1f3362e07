// Everything that must still be there tomorrow: texts and numbers by key, for the game and the SDK. Asking and setting
// are quick; one second after the first change all of it is written in the background, and once more when the game
// is minimised or ends.
//
// Each value is also kept in the preferences. Whatever the saved files have lost is read from there.
#pragma once

#include <string>
#include <string_view>

#include "engine/system/Files.h"
#include "sdk/core/save/SavedPairs.h"

class SavedData {
public:
    // --- Values. Asking loads the store if need be; what is set before it is loaded is dropped.
    static bool HasKey(std::string_view key);
    static std::string GetString(std::string_view key, std::string_view otherwise = "");
    // A value that is no number is logged and counts as missing. Numbers are read as any culture writes them.
    static int GetInt(std::string_view key, int otherwise = 0);
    static double GetDouble(std::string_view key, double otherwise = 0);
    // For texts that SetJSON stored.
    static std::string GetJSON(std::string_view key, std::string_view otherwise = "");

    static void SetString(std::string_view key, std::string_view value);
    static void SetInt(std::string_view key, int value);
    static void SetDouble(std::string_view key, double value);
    static void SetJSON(std::string_view key, std::string_view value);
    static void DeleteKey(std::string_view key);

    // --- The player and this installation
    static const std::string& PlayerId();
    static bool FirstRun();                // the store was made in this run
    static int SessionNum();               // 1 in the first run
    static double TotalPlayTime();         // seconds in all runs
    static double FirstLaunchTimestamp();  // Unix time
    static int FirstLaunchVersionCode();
    static int LastLaunchVersionCode();  // of the run before this one, also after an update

    // --- The store
    // Does nothing if it is loaded already; `force` reads the files again, which somebody has exchanged.
    static void Init(bool force = false);
    static bool Initialized();
    static void Save();
    // For what is won or bought, once it is set: the autosave comes with the next frame, and not a second later. So all
    // of this frame is written together, and a price never reaches the disk without the thing that it paid for.
    static void SaveSoon();
    // Writes these pairs in place of the store's own. False if they don't say whose they are.
    static bool Save(const SavedPairs& pairs);
    // Writes a copy into a folder inside the data folder.
    static void Export(const Path& folder);
    // Erases everything, the game's own preferences included.
    static void Clear();

    static void SetAutosaveTimeout(double seconds);
    static void SetAutosaveState(bool enabled);
    // Each frame, by the entry object.
    static void Tick();
    // Tells the makers that something is wrong with saved files, a few times in a run. From any thread.
    static void SendError(const std::string& message);

private:
    static void Finish();
};
