/*
 * Keeps the purchase state in saved flags, one for each lockedType, so objects of the same type
 * are locked and unlocked together. A bought TunesLockedItem destroys itself on creation.
 */
#include "game/world/portal/LockedWithTunes.h"

#include "engine/system/Names.h"
#include "game/world/toys/ToyBase.h"
#include "sdk/core/save/SavedKey.h"

static constexpr SavedKey<bool> SAVE_KEY{"UnlockedWithTune_*"};

bool LockedWithTunes::IsLocked() const {
    return !SAVE_KEY[lockedType]();
}

void LockedWithTunes::Unlock(bool) {
    SAVE_KEY[lockedType].Set(true);
}

void LockedWithTunes::Lock() {
    SAVE_KEY[lockedType].Set(false);
}

void TunesLockedItem::OnCreate() {
    if (SavedKey<bool>{"U*"}[type]()) return Object()->Destroy();
    if (auto* toy = GetInChildren<ToyBase>()) toy->SetOn(false);
}
