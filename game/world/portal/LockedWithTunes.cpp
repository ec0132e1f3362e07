#include "game/world/portal/LockedWithTunes.h"

#include "engine/system/Names.h"
#include "game/world/toys/ToyBase.h"
#include "sdk/core/save/SavedData.h"

std::string LockedWithTunes::Key() const {
    return std::string(SAVE_KEY).append(NameOf(lockedType));
}

bool LockedWithTunes::IsLocked() const {
    return SavedData::GetInt(Key()) != 1;
}

void LockedWithTunes::Unlock(bool) {
    SavedData::SetInt(Key(), 1);
}

void LockedWithTunes::Lock() {
    SavedData::SetInt(Key(), 0);
}

void TunesLockedItem::OnCreate() {
    if (SavedData::GetInt(std::string("U").append(NameOf(type))) == 1) return Object()->Destroy();
    if (auto* toy = GetInChildren<ToyBase>()) toy->SetOn(false);
}
