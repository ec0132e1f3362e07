// The persistent data of the game and the SDK: texts and numbers by key. Reading and setting values is fast, because
// they are kept in memory. Changes are written to disk in the background after one second (see also `SaveLater`), and
// immediately when the game is minimised or ends.
//
// Each value is also stored in the database of `Preferences`. The next start loads the newer of the two.
#pragma once

#include <string>
#include <string_view>

#include "engine/system/Files.h"
#include "sdk/core/save/SavedPairs.h"

class SavedData {
public:
    // --- Values. Reading a value loads the data if necessary. A value that is set before the data is loaded is lost.
    static bool HasKey(std::string_view key);
    static std::string GetString(std::string_view key, std::string_view otherwise = "");
    // Returns `otherwise` if the value is missing or isn't a number.
    static int GetInt(std::string_view key, int otherwise = 0);
    static double GetDouble(std::string_view key, double otherwise = 0);
    // Only for texts that were saved with `SetJSON`, which escapes quotation marks.
    static std::string GetJSON(std::string_view key, std::string_view otherwise = "");

    static void SetString(std::string_view key, std::string_view value);
    static void SetInt(std::string_view key, int value);
    static void SetDouble(std::string_view key, double value);
    static void SetJSON(std::string_view key, std::string_view value);
    static void DeleteKey(std::string_view key);

    // --- The player and this installation
    static const std::string& PlayerId();
    static bool FirstRun();                // whether this session has created the saved data
    static int SessionNum();               // 1 in the first session
    static double TotalPlayTime();         // in seconds, of all sessions
    static double FirstLaunchTimestamp();  // Unix time
    static int FirstLaunchVersionCode();
    // the game's version in the previous session, even if the game was updated since
    static int LastLaunchVersionCode();

    // --- Loading and saving
    // Does nothing if the data is already loaded. `force` loads the files again, for example after a snapshot has
    // replaced them.
    static void Init(bool force = false);
    static bool Initialized();
    static void Save();
    // Saves in the next frame instead of after a second. Call it after setting something that was won or bought. All
    // changes of this frame are saved together, so a price is never saved without the item that it has paid for.
    static void SaveSoon();
    // Saves these pairs instead of the current ones, until the next save writes the current ones again. Returns false
    // if they aren't a complete saved game, for example if the player's id is missing.
    static bool Save(const SavedPairs& pairs);
    // Saves a copy in a folder inside the data folder.
    static void Export(const Path& folder);
    // Erases everything, including all preferences of the game.
    static void Clear();

    static void SetAutosaveTimeout(double seconds);
    static void SetAutosaveState(bool enabled);
    // Called in each frame by the SDK's entry object.
    static void Tick();
    // Reports a problem with the saved files to the game's developers, at most five times per session. May be called
    // from any thread.
    static void SendError(const std::string& message);

private:
    static void Finish();
};
