// Undoes a save that was interrupted by a crash. Each save writes the preferences first and the files afterwards. After
// a crash in between, the next start would combine new keys from the preferences with old values from the files, and
// the player could keep a bought item without having paid for it.
#pragma once

#include <map>
#include <string>
#include <string_view>

#include "sdk/core/save/SavedPairs.h"

class HalfSaveGuard {
public:
    // Key in the preferences. Its value lists the keys that the last save has added, one per line.
    static constexpr const char* NEW_KEYS = "PlayerPref_new_keys";

    // Called when the game starts, to undo a save that was interrupted by a crash. `files`: the values in the saved
    // files.
    void CleanUp(const SavedPairs& files);

    // Must be called for each key that is set or deleted. `isNew`: no value was saved under this key before.
    void Note(std::string_view key, bool isNew);
    // Remembers that the saved files have lost this key. Must be called when the key's value is restored from the
    // preferences.
    void NoteLost(std::string_view key);

    // Must be called before each save. Returns the number of this save, for `HasArrived`.
    int BeginSave();
    // Must be called when the save with this number has been written to the files. Earlier saves then count as written,
    // too.
    void HasArrived(int save);

private:
    // Maps each key to the save that writes its value to the files. `BeginSave` numbers the saves.
    using Keys = std::map<std::string, int, std::less<>>;

    Keys newKeys, lostKeys;
    // Those of the `lostKeys` whose old value no longer exists anywhere.
    Keys unrestorableKeys;
    int lastSave = 0;
};
