/*
 * Shows, hides and fades the interface of a room, and decides which draggable items it offers.
 * `Hide` and `Show` share `isHidden` and a single tween, `fade`, so that a new fade replaces the
 * one that is running. The canvas object itself is switched off only after a fade-out and switched
 * on before a fade-in.
 */
#include "game/world/RoomUIManager.h"

#include "game/core/save/TempDataManager.h"
#include "game/dance/floor/room/ItemBoombox.h"
#include "game/economy/CoinsBar.h"
#include "game/pets/AnimalController.h"
#include "game/pets/BaseBabyBehaviour.h"
#include "game/pets/HudItems.h"

void RoomUIManager::Hide(float time) {
    isHidden = true;
    // Buttons stop reacting when the fade begins, not when it ends.
    uiCanvasGroup->interactive = false;
    if (time <= 0) {
        Tween::Cancel(fade);
        return DisableUI();
    }
    Fade(1, 0, time, [this] { DisableUI(); });
}

void RoomUIManager::Show(float time) {
    if (!isHidden) return;
    isHidden = false;
    // A fade-out that is still running would otherwise call `DisableUI` at its end and hide the
    // interface again.
    Tween::Cancel(fade);
    EnableUI();
    const auto enable = [this] { uiCanvasGroup->interactive = true; };
    if (time > 0) return Fade(0, 1, time, enable);
    UpdateUiAlpha(1);
    enable();
}

void RoomUIManager::Fade(float from, float to, float time, std::function<void()> then) {
    Tween::Cancel(fade);
    // Sets the first value now, so that no frame is drawn with the old alpha before the tween's
    // first step.
    UpdateUiAlpha(from);
    fade = Tween::Value(this, from, to, time, [this](float alpha) { UpdateUiAlpha(alpha); }, {.then = std::move(then)});
}

void RoomUIManager::UpdateUiAlpha(float alpha) {
    uiCanvasGroup->alpha = alpha;
}

void RoomUIManager::TryShowBoombox(bool forceNew) {
    // The flag is set even if this room has no boombox item.
    if (forceNew) TempDataManager::Data().NewBoombox = true;
    if (auto* item = uiBoombox ? uiBoombox->Get<ItemBoombox>() : nullptr) item->TryShowBoombox();
}

void RoomUIManager::ActivateMilkBottle() {
    auto* bottle = uiMilkBottle ? uiMilkBottle->Get<ItemMilkBottle>() : nullptr;
    // Without babies this is false, so the bottle is hidden.
    const bool isWanted = std::ranges::any_of(AnimalController::BabyAnimals(), &BaseBabyBehaviour::WillDrinkAgain);
    if (bottle) isWanted ? bottle->ShowWithDelay() : bottle->Hide();
}

void RoomUIManager::ActivateFoodBox() {
    if (uiFoodBox) uiFoodBox->SetShown(AnimalController::TotalAnimalCount() > 0);
}

static IHudItem* ItemOn(const Ref<SceneObject>& object) {
    return object ? object->GetInChildren<IHudItem>(true) : nullptr;
}

std::shared_ptr<Artwork> RoomUIManager::GetAvailableFoodSprite() const {
    return ItemOn(uiFoodBox) ? ItemOn(uiFoodBox)->Offer() : nullptr;
}
std::shared_ptr<Artwork> RoomUIManager::GetAvailableBoomboxSprite() const {
    return ItemOn(uiBoombox) ? ItemOn(uiBoombox)->Offer() : nullptr;
}

void RoomUIManager::ResetDraggableItems() {
    for (const Ref<SceneObject>& object : {uiFoodBox, uiMilkBottle, uiBoombox})
        if (IHudItem* item = ItemOn(object)) item->CancelInteraction();
}

void RoomUIManager::SetDraggablesVisibility(bool visible) {
    if (draggables) draggables->SetShown(visible);
}

// Leaves `shopBtn` as it is. Turning the mode off shows everything in `objsToDisable`, even
// objects that were hidden before it was turned on.
void RoomUIManager::SetTutorialMode(bool on) {
    gamesBtn->isInteractive = backBtn->isInteractive = !on;
    if (tunesBar) tunesBar->ChangeInteractivity(!on);
    if (auto* purse = Object()->GetInChildren<CoinsBar>(true)) purse->ChangeInteractivity(!on);
    for (const Ref<SceneObject>& object : objsToDisable)
        if (object) object->SetShown(!on);
}

Sequence RoomUIManager::UnloadAssets() {
    if (auto* food = uiFoodBox ? uiFoodBox->GetInChildren<ItemFoodBox>(true) : nullptr) food->UnloadAssets();
    // Makes this function a coroutine, as its return type needs, although it has nothing to wait
    // for.
    co_return;
}
