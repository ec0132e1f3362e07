/*
 * Keeps at most one popup open and dims the room behind it. `ShowPopup` and `TryShow` both clear
 * away the other popups and end in `Present`, which records the new one in `activePopup` before
 * showing it. The way back runs through events: a closing popup raises `OnPopupClose`, and
 * `OnHidePopup` then clears the record and informs the handlers of `OnPopupHide`. The dimming has
 * its own state, which `FadeIn` starts and `OnUpdate` advances frame by frame.
 */
#include "game/core/popups/PopupsManager.h"

#include "engine/system/Clock.h"
#include "engine/ui/Canvas.h"

// --- Registration

void PopupsManager::OnCreate() {
    Singleton::OnCreate();
    if (!IsInstance()) return;
    // Must be read before the first `FadeIn`, which sets the alpha of the image to 0.
    if (background) initAlpha = background->GetColor().a;
    for (const PopupKeyValue& each : popups)
        if (each.popup) each.popup->ForceClose();
    FadeOut();
}

void PopupsManager::OnEnable() {
    for (const PopupKeyValue& each : popups) {
        if (!each.popup) continue;
        // Remove the handler first, since `popups` may contain the same popup twice.
        each.popup->OnPopupClose.Remove(this);
        each.popup->OnPopupClose.Add(this, &PopupsManager::OnHidePopup);
    }
}

void PopupsManager::OnDisable() {
    for (const PopupKeyValue& each : popups)
        if (each.popup) each.popup->OnPopupClose.Remove(this);
}

void PopupsManager::OnHidePopup() {
    activePopup = nullptr;
    OnPopupHide();
}

PopupController* PopupsManager::Find(Popups type) const {
    const auto found = std::ranges::find(popups, type, &PopupKeyValue::popupType);
    return found == popups.end() ? nullptr : found->popup.Get();
}

PopupController* PopupsManager::GetPopup(Popups type) {
    const PopupsManager* manager = Instance();
    return manager ? manager->Find(type) : nullptr;
}

// --- Showing and closing

PopupController* PopupsManager::ShowPopup(Popups type) {
    PopupsManager* manager = Instance();
    if (!manager) return nullptr;
    PopupController* wanted = manager->Find(type);
    // The wanted popup isn't closed if it is already open. Closing another one clears
    // `activePopup` through `OnHidePopup`, so this must happen before `Present` sets it.
    for (const PopupKeyValue& each : manager->popups)
        if (each.popup && each.popup != wanted) each.popup->ForceClose();
    return manager->Present(wanted, type);
}

PopupController* PopupsManager::TryShow(Popups type, Condition isWanted) {
    PopupsManager* manager = Instance();
    if (!manager) return nullptr;
    PopupController* wanted = nullptr;
    // If several popups match, the last one wins, whereas `Find` takes the first.
    for (const PopupKeyValue& each : manager->popups)
        if (each.popup && each.popup->PopupType() == type && isWanted(*each.popup)) wanted = each.popup;
    for (const PopupKeyValue& each : manager->popups)
        if (each.popup && each.popup != wanted) each.popup->Object()->Hide();  // without raising `OnPopupClose`
    return manager->Present(wanted, type);
}

PopupController* PopupsManager::Present(PopupController* popup, Popups type) {
    activePopup = popup;
    if (popup) {
        popup->Object()->Show();
        OnPopupShow(type);
    } else {
        // Without a new popup, the room must not stay dark from the previous one.
        FadeOut();
    }
    return popup;
}

bool PopupsManager::HasActivePopup() {
    return Instance() && Instance()->activePopup;
}

void PopupsManager::CloseActivePopup() {
    if (!HasActivePopup()) return;
    if (auto* below = Scene::Find<IUnderPopups>()) below->AllowCameraDrag();
    // Reset `activePopup` first, since a handler of the close event may open the next popup.
    std::exchange(Instance()->activePopup, nullptr)->Close();
}

// --- The dimmed room

// Dims the room behind a popup: sets the alpha of the black background, and that of its coloured tint in proportion.
static void Dim(Image& background, float alpha, float fullAlpha) {
    background.SetColor({0, 0, 0, alpha});
    // With a `fullAlpha` of 0.8, an `alpha` of 0.4 gives the tint 0.5. The check avoids a division
    // by zero.
    if (auto* tint = background.GetInChildren<CanvasGroup>()) tint->alpha = fullAlpha > 0 ? alpha / fullAlpha : 1;
}

void PopupsManager::FadeIn(float time) {
    if (!background) return;
    // Set only if there is a background, so `OnUpdate` can use it without a check.
    fadeIn = true;
    lerpDuration = time;
    currentAlpha = timeElapsed = 0;
    background->Object()->Show();
    Dim(*background, 0, initAlpha);
}

void PopupsManager::FadeOut() {
    fadeIn = false;
    if (background) background->Object()->Hide();
}

void PopupsManager::OnUpdate() {
    if (!fadeIn) return;
    timeElapsed += Clock::DeltaTime();
    const float share = lerpDuration > 0 ? std::min(timeElapsed / lerpDuration, 1.f) : 1;
    // Moves by a growing share of the remaining distance. With `initAlpha` 0.8, a duration of 0.5
    // s and frames of 0.1 s, the alpha goes 0.16, 0.416 and so on; the last share is 1, so it ends
    // exactly at 0.8.
    currentAlpha += (initAlpha - currentAlpha) * share;
    Dim(*background, currentAlpha, initAlpha);
    fadeIn = share < 1;
}
