/*
 * Runs a visit to the hair salon. The character is loaded first, then the cans are prepared for it
 * and given their locks, and they can be dragged once the character has appeared. Picking up a can
 * starts the colouring and clears the view. Releasing it restores the view, and only a can that
 * was used long enough changes and saves the colour and may shift the prices.
 */
#include "game/styling/salon/hair/HairColoringController.h"

#include "engine/scene/Tween.h"
#include "engine/system/Log.h"
#include "engine/system/Random.h"
#include "game/core/flow/FadeController.h"
#include "game/core/save/PlayerDataManager.h"
#include "game/economy/CoinsBar.h"
#include "game/world/CameraMovement.h"

static constexpr float CAN_SCALE = 0.45f;

// --- Setting up the scene

void HairColoringController::OnStart() {
    SalonController::OnStart();
    // The order matters: the cans depend on the pet's category and baldness, and the locks depend
    // on the final list of cans and on the counts that `Initialize` loads.
    LoadCorrectCharacter();
    InitHairSprays();
    LoadHairSpraysLocks();
    toyController->SceneStart();
    FadeController::FadeOut();
}

void HairColoringController::LoadCorrectCharacter() {
    const AnimalSelectionData pet = AnimalSelection::TryGetSelectedAnimal().value_or(AnimalSelectionData{});
    selectedCategory = pet.selectedUnicornCategory;
    // This is null if no figure has the category, and the fairy girl takes the pet's place.
    currentUnicorn = ShowCorrectUnicornType(unicorns, selectedCategory);
    fairyGirl->Object()->SetShown(!currentUnicorn);

    HairColoringTargetBase* character = fairyGirl;
    if (currentUnicorn) character = currentUnicorn;
    targetObject = character;
    characterType = currentUnicorn ? ActivityCharacterType::Unicorn : ActivityCharacterType::FairyGirl;
    // Subscribes before `Init`, so that an appearance reported during that call would also start
    // `PoppingIn`.
    character->OnAnimalAppear.Add(this, [this] { Start(PoppingIn()); });
    currentUnicorn ? currentUnicorn->Init(pet.selectedUnicornType) : fairyGirl->Init();
    if (currentUnicorn) nameTag->InitNameTag(pet.selectedUnicornType);
}

void HairColoringController::InitHairSprays() {
    // Both orange and yellow dye look yellow on tall pets, and orange on all others. Hide the can whose colour would be
    // wrong.
    const HairColor unsuited = selectedCategory == UnicornCategory::Tall ? HairColor::Orange : HairColor::Yellow;
    // Hides the can before it is erased, since the list is the way to reach it.
    for (HairColoringSprayCan* can : sprays) can->Object()->SetShown(can->initColor != unsuited);
    std::erase_if(sprays, [&](const auto& can) { return can->initColor == unsuited; });

    for (HairColoringSprayCan* can : sprays) {
        // For a bald pet the cans don't lose uses, because no colour can be seen on it.
        can->Initialize(*progressBar, !IsUnicornBald());
        can->OnBeginUsing.Add(this, &HairColoringController::OnPickupBeginColoring);
        can->OnRelease.Add(this, &HairColoringController::OnReleaseTryApplyColor);
        can->draggingEnabled = false;
        if (!can->IsShowerHead()) can->Object()->SetLocalScale(0);
    }
}

Sequence HairColoringController::PoppingIn() {
    for (const Ref<HairColoringSprayCan>& can : sprays) {
        if (!can->IsShowerHead()) {
            Tween::Scale(can->Object(), CAN_SCALE, 0.5f, {.ease = Ease::OutBack});
            // Staggers the cans by 0.1 seconds. Each one can be dragged after its pause, while it
            // is still growing.
            co_await 0.1;
        }
        can->draggingEnabled = true;
    }
}

// --- Prices

// Sets the locks for the player's first visit: one random spray can has no limit, a can next to it has a price, and
// each other can may be used once.
void HairColoringController::DrawFirstLocks() {
    const int last = int(sprays.size()) - 1;
    // Index 0 is the shower head, so the draw starts at 1. The priced can is the following one, or
    // the preceding one at the end of the row: if `last` is 5, an `open` of 2 prices can 3, and an
    // `open` of 5 prices can 4.
    const int open = Random::Shared().Int(1, std::max(last, 1) + 1);
    const int priced = open == last ? open - 1 : open + 1;
    for (int i = 0; i <= last; i++) {
        if (i == open)
            sprays[i]->OpenWithoutCount();
        else if (i == priced)
            sprays[i]->LockWithCoins(DEFAULT_SPRAY_PRICE);
        else
            sprays[i]->SetFree();
    }
    PlayerDataManager::SetIsHairColoringOpenedForFirstTime(false);
}

void HairColoringController::LoadHairSpraysLocks() {
    if (PlayerDataManager::IsHairColoringOpenedForFirstTime()) return DrawFirstLocks();
    for (HairColoringSprayCan* can : sprays) {
        // The saved lock is only a starting point: a can with uses left becomes free in each of
        // these branches.
        const LockType saved = PlayerDataManager::GetHairColorLockType(can->initColor);
        if (saved == LockType::Free)
            can->SetFree();
        else if (saved == LockType::CoinsLock)
            can->LockWithCoins(DEFAULT_SPRAY_PRICE);
        else
            can->OpenWithoutCount();
    }
}

// If no spray can has a price, gives one to the first can with the lock `None`. This may be an empty can, which the
// player must then buy again.
void HairColoringController::RefreshColorLocks() {
    bool isAnyPriced = std::ranges::count(sprays, LockType::CoinsLock, [](const auto& can) { return can->Lock(); });
    for (HairColoringSprayCan* can : sprays) {
        if (can->IsShowerHead() || can->Lock() != LockType::None) continue;
        // The first can that gets here without a priced one takes the price, and the exchange
        // makes the later ones open. If the locks are `None`, `Free`, `None`, the first can costs
        // 30 coins, the second is skipped and the third stays open. Both calls also save the lock,
        // which `UseOnce` changes only in memory.
        if (std::exchange(isAnyPriced, true))
            can->OpenWithoutCount();
        else
            can->LockWithCoins(DEFAULT_SPRAY_PRICE);
    }
}

void HairColoringController::CoinsAdWatched(int coins, Vector3 from) {
    CoinsBar::AddCoins(coins, from);
}

// --- Spraying

void HairColoringController::OnPickupBeginColoring(HairColor color) {
    targetObject->BeginApplyColor(color);
    if (color != HairColor::Default) AdjustView(false);
}

void HairColoringController::OnReleaseTryApplyColor(HairColor color, bool success) {
    // Comes before the check of `success`, so that the view also returns after a spray that was
    // broken off.
    AdjustView(true);
    if (!targetObject) {
        Log::Error("Object was not initialized before choosing the color. Make sure target is spawned first!");
        LoadCorrectCharacter();
    }
    targetObject->StopApplyingColor();
    if (!success) return;
    targetObject->CompleteApplyColor(color);
    targetObject->SaveAppliedColor();
    if (!IsUnicornBald()) RefreshColorLocks();  // the locks don't change if the pet has no hair to colour
}

void HairColoringController::AdjustView(bool resetToDefault) {
    constexpr float TIME = 0.4f;
    Tween::Cancel(sprayZoomTarget);
    Tween::MoveX(sprayZoomTarget, resetToDefault ? 0 : -1, TIME);
    if (resetToDefault) {
        CameraMovement::MultiplyZoom(1, TIME);
        // Emptying the list while reading it means that a second reset moves no can.
        for (HairColoringSprayCan* can : std::exchange(hiddenSprays, {})) can->MoveToViewPort();
        return;
    }
    CameraMovement::FollowObject(sprayZoomTarget, 1.1f, TIME, 0.13f);
    for (HairColoringSprayCan* can : sprays) {
        // The can in the player's hand stays, and so does the shower head.
        if (can->IsShowerHead() || can->IsPicked()) continue;
        can->MoveAwayFromViewPort();
        hiddenSprays.emplace_back(can);
    }
}
