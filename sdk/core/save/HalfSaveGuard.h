// Repairs a save that was interrupted by a crash. A save is written to the preferences first and to the files
// afterwards. After a crash in between, the next start would combine the new keys from the preferences with old values
// from the files: a gift would count as taken, but its box would be missing. Therefore each save lists its new keys in
// the preferences, and the next start deletes those that the files don't contain.
#pragma once

#include <map>
#include <string>
#include <string_view>

#include "sdk/core/save/SavedPairs.h"

class HalfSaveGuard {
public:
    // contains the new keys of the last save, one per line
    static constexpr const char* NEW_KEYS = "PlayerPref_new_keys";

    // Deletes the new keys of an interrupted save from the preferences. Called when the game starts, with the contents
    // of the saved files.
    void CleanUp(const SavedPairs& files);

    // Must be called for each key that is set or deleted. `isNew`: no value was saved under this key before.
    void Note(std::string_view key, bool isNew);
    // Must be called for each key that the files have lost and the preferences still contain.
    void NoteLost(std::string_view key);

    // Writes the list of new keys to the preferences. Returns the number of this save, for `HasArrived`.
    int BeginSave();
    // Must be called when the files contain the save with this number. They then also contain all earlier saves.
    void HasArrived(int save);

private:
    // For each key, the number of the first save that contains it.
    using Keys = std::map<std::string, int, std::less<>>;

    Keys newKeys, lostKeys;
    // The keys in `lostKeys` whose old value can't be restored, because it was overwritten in the preferences.
    Keys unrestorableKeys;
    int lastSave = 0;
};
