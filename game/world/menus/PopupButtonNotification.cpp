#include "game/world/menus/PopupButtonNotification.h"

#include "sdk/core/save/SavedData.h"

void PopupButtonNotification::Init() {
    if (IsOneTimeNotification()) IsNotified() ? exclamationMark->Appear() : exclamationMark->Hide();
}

bool PopupButtonNotification::IsNotified() const {
    return IsOneTimeNotification() ? SavedData::GetInt(key) != 1 : exclamationMark->IsShowing();
}

void PopupButtonNotification::RemoveOneTimeNotification() {
    if (!IsOneTimeNotification() || !IsNotified()) return;
    exclamationMark->Hide();
    SavedData::SetInt(key, 1);
}
