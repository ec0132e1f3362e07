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
    static constexpr const char* NEW_KEYS = "PlayerPref_new_keys";  // one per line

    // Called at the start, with the contents of the files. Deletes the new keys of an interrupted save.
    void CleanUp(const SavedPairs& files);

    // Must be called before a key is set or deleted.
    void Note(std::string_view key);
    // For a key that the files have lost, but the preferences still contain.
    void NoteLost(std::string_view key);

    // Writes the list of new keys to the preferences. Returns the number of this save, for `HasArrived`.
    int BeginSave();
    // To be called when this save is in the files; that includes all earlier ones.
    void HasArrived(int save);

private:
    // For each key, the number of the first save that contains it.
    using Keys = std::map<std::string, int, std::less<>>;

    Keys newKeys, lostKeys;
    // Those of `lostKeys` that were set since. The others may be preferences that aren't part of the saved data.
    Keys overwrittenKeys;
    int lastSave = 0;
};
