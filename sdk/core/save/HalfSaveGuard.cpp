#include "sdk/core/save/HalfSaveGuard.h"

#include "engine/system/Preferences.h"
#include "engine/system/Text.h"

void HalfSaveGuard::CleanUp(const SavedPairs& files) {
    newKeys.clear();
    lostKeys.clear();
    unrestorableKeys.clear();
    if (files.IsEmpty()) return;  // without saved files, everything is restored from the preferences
    const std::string keys = Preferences::GetText(NEW_KEYS);
    for (const std::string_view key : Text::Split(keys, '\n'))
        if (!files.Find(key)) Preferences::Delete(key);
}

void HalfSaveGuard::Note(std::string_view key, bool isNew) {
    if (isNew)
        newKeys.insert_or_assign(std::string(key), lastSave + 1);
    else if (const auto lost = lostKeys.find(key); lost != lostKeys.end())
        unrestorableKeys.insert(*lost);
}

void HalfSaveGuard::NoteLost(std::string_view key) {
    lostKeys.insert_or_assign(std::string(key), lastSave + 1);
}

int HalfSaveGuard::BeginSave() {
    std::string lines;
    // After a crash during this save, `CleanUp` undoes the save by deleting the keys in `lines`. But if the old value
    // of a changed key is lost, the save can't be undone completely. Then leave `lines` empty: otherwise a bought egg
    // would be deleted, but its price wouldn't be paid back.
    if (unrestorableKeys.empty())
        for (const auto& [key, _] : newKeys) lines += key + '\n';
    Preferences::SetText(NEW_KEYS, lines);
    return ++lastSave;
}

void HalfSaveGuard::HasArrived(int save) {
    for (Keys* keys : {&newKeys, &lostKeys, &unrestorableKeys})
        std::erase_if(*keys, [save](const auto& key) { return key.second <= save; });
}
