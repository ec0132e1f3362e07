#include "sdk/core/save/HalfSaveGuard.h"

#include "engine/system/Preferences.h"
#include "engine/system/Text.h"

void HalfSaveGuard::CleanUp(const SavedPairs& files) {
    newKeys.clear();
    lostKeys.clear();
    overwrittenKeys.clear();
    if (files.IsEmpty()) return;  // the preferences then contain the only copy of all values, so delete nothing
    const std::string keys = Preferences::GetText(NEW_KEYS);
    for (const std::string_view key : Text::Split(keys, '\n'))
        if (!files.Find(key)) Preferences::Delete(key);
}

void HalfSaveGuard::Note(std::string_view key, bool isNew) {
    if (isNew)
        newKeys.insert_or_assign(std::string(key), lastSave + 1);
    else if (const auto lost = lostKeys.find(key); lost != lostKeys.end())
        overwrittenKeys.insert(*lost);
}

void HalfSaveGuard::NoteLost(std::string_view key) {
    lostKeys.insert_or_assign(std::string(key), lastSave + 1);
}

int HalfSaveGuard::BeginSave() {
    std::string lines;
    // Usually a crash during this save is repaired by deleting its new keys, which restores the previous state. That is
    // impossible if a value that existed only in the preferences was overwritten: the coins would stay spent, but the
    // egg that they have paid for would be deleted. In this case no new keys are listed.
    if (overwrittenKeys.empty())
        for (const auto& [key, _] : newKeys) lines += key + '\n';
    Preferences::SetText(NEW_KEYS, lines);
    return ++lastSave;
}

void HalfSaveGuard::HasArrived(int save) {
    for (Keys* keys : {&newKeys, &lostKeys, &overwrittenKeys})
        std::erase_if(*keys, [save](const auto& key) { return key.second <= save; });
}
