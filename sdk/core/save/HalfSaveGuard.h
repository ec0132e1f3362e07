// Keeps a save that was cut off halfway from mixing two states of the game. A save reaches the preferences first and
// the files after them, so after a crash in between its new keys would count beside the old values of all others: a
// gift would be taken, and its box not there. Each save therefore lists its new keys among the preferences, and the
// next start deletes those that the files lack.
#pragma once

#include <map>
#include <string>
#include <string_view>

#include "sdk/core/save/SavedPairs.h"

class HalfSaveGuard {
public:
    static constexpr const char* NEW_KEYS = "PlayerPref_new_keys";  // a line each

    // At the start, with what the files hold.
    void CleanUp(const SavedPairs& files);

    // Before a key is set or deleted.
    void Note(std::string_view key);
    // Of a key whose value the files have lost.
    void NoteLost(std::string_view key);

    // Lists the keys to forget among the preferences. The number says later which save has arrived.
    int BeginSave();
    // It is in the files, and all saves before it.
    void HasArrived(int save);

private:
    // With the save that will be the first to have them.
    using Keys = std::map<std::string, int, std::less<>>;

    Keys newKeys, lostKeys;
    Keys overwrittenKeys;  // of the lost ones; some preferences are never saved otherwise, and change nothing here
    int lastSave = 0;
};
