/*
 * Keeps a one-time mark in step with a saved flag that turns true when the mark is removed;
 * without a key, only the mark's own visibility counts.
 */
#include "game/world/menus/PopupButtonNotification.h"

#include "sdk/core/save/SavedKey.h"

void PopupButtonNotification::Init() {
    if (IsOneTimeNotification()) IsNotified() ? exclamationMark->Appear() : exclamationMark->Hide();
}

bool PopupButtonNotification::IsNotified() const {
    return IsOneTimeNotification() ? !SavedKey<bool>{key}() : exclamationMark->IsShowing();
}

void PopupButtonNotification::RemoveOneTimeNotification() {
    if (!IsOneTimeNotification() || !IsNotified()) return;
    exclamationMark->Hide();
    SavedKey<bool>{key}.Set(true);
}
