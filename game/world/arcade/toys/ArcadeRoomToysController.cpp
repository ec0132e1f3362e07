/*
 * Sells locked toys for tunes. Initialize shows the tunes bar, brings each toy into its locked or
 * unlocked state and listens for clicks and drags on locked toys. These lead to TryUnlockToy,
 * which either unlocks the toy or flashes the bar and offers hints. The bar disappears once no toy
 * is locked.
 */
#include "game/world/arcade/toys/ArcadeRoomToysController.h"

#include "game/core/save/PlayerDataManager.h"
#include "game/core/services/AnalyticsTracker.h"
#include "game/world/BaseRoomController.h"
#include "game/world/RoomUIManager.h"
#include "game/world/portal/TuneHintsPopupController.h"

void ArcadeRoomToysController::Initialize() {
    // A second run would add the handlers again.
    if (std::exchange(isInitialised, true)) return;
    tunesBar = BaseRoomController::UiManager()->tunesBar;
    tunesBar->Show(false);
    tunesBar->OnBarClick().Add(this, [this] { OnTunesBarClick(); });
    for (ArcadeUnlockableToy* toy : toys) {
        toy->OnLockedToyClick.Add(this, &ArcadeRoomToysController::TryUnlockToy);
        toy->OnLockedToyDraggedOver.Add(this, &ArcadeRoomToysController::TryUnlockToy);
        toy->IsLocked() ? toy->Lock() : toy->Unlock(false);
    }
    HideTuneBarIfAllUnlocked(false);
}

void ArcadeRoomToysController::TryUnlockToy(ArcadeUnlockableToy& toy) {
    // The toys' currency, tunes, can't be spent during the tutorial.
    if (!tunesBar->Interactable()) return;
    if (!tunesBar->TryBuy(toy.Price())) {
        tunesBar->Flash();
        return OnTunesBarClick();
    }
    PlayerDataManager::UnlockArcadeToy(toy.type);
    toy.Unlock(true);
    HideTuneBarIfAllUnlocked(true);
    // Counted after the unlocking, so the new toy is included: the first toy reports 1.
    AnalyticsTracker::TrackArcadeRoomUnlockedToy(toy.type, UnlockedCount());
}

void ArcadeRoomToysController::OnTunesBarClick() {
    TuneHintsPopupController::Offer(false);
}

// Takes no tunes, and neither saves nor tracks the unlocking here.
void ArcadeRoomToysController::ForceUnlockAll() {
    for (ArcadeUnlockableToy* toy : toys)
        if (toy->IsLocked()) toy->Unlock(true);
    HideTuneBarIfAllUnlocked(true);
}

int ArcadeRoomToysController::UnlockedCount() const {
    return int(std::ranges::count_if(toys, [](const auto& toy) { return !toy->IsLocked(); }));
}

void ArcadeRoomToysController::HideTuneBarIfAllUnlocked(bool animate) {
    // An empty toy list also hides the bar, since 0 equals 0.
    if (UnlockedCount() == std::ssize(toys)) tunesBar->Hide(animate);
}
