/*
 * Works out both locks from the life stage of two pets and shows the box with the open ones
 * already unchained. After that, UnlockLock opens a lock with its animation when a pet grows up.
 * Tapping a box that is still locked opens the shop at the missing pets and makes the box bob.
 */
#include "game/world/portal/PortalBox.h"

#include "engine/scene/Tween.h"
#include "game/core/save/PlayerDataManager.h"
#include "game/core/sound/SoundController.h"
#include "game/economy/shop/ShopPopup.h"

static constexpr std::string_view LEFT_LOCK_SLOT = "eggTemplateRed", RIGHT_LOCK_SLOT = "eggTemplateGreen";

static bool IsGrownUp(const UnicornSpawnData& key) {
    return PlayerDataManager::GetAnimalLifeType(key.unicornType) == AnimalLifeTypes::Adult;
}

void PortalBox::Init(std::shared_ptr<PortalData> data) {
    portalData = std::move(data);
    isFirstUnlocked = IsGrownUp(*portalData->unlockAfterAnimal1);
    isSecondUnlocked = IsGrownUp(*portalData->unlockAfterAnimal2);
    // Bob and FlyUp both aim at heights above this one, so it must be read while the box is at
    // rest.
    initialY = Object()->Position().y;
    Object()->Show();
    Init();
    if (isFirstUnlocked) SetAndPlayUnchainedAnimation(BoxTrack::FirstLock, false);
    if (isSecondUnlocked) SetAndPlayUnchainedAnimation(BoxTrack::SecondLock, false);
    if (AllLocksUnlocked()) ShowUnchained();
    ShowOnLock(LEFT_LOCK_SLOT, portalData->unlockAfterAnimal1->Egg());
    ShowOnLock(RIGHT_LOCK_SLOT, portalData->unlockAfterAnimal2->Egg());
}

void PortalBox::UnlockLock(bool isFirst, BaseAnimalBehaviour& pet) {
    // The exchange marks the lock as open and returns its former state, so a second call for the
    // same lock doesn't play the opening again.
    if (std::exchange(isFirst ? isFirstUnlocked : isSecondUnlocked, true)) return;
    isFirst ? OpenLock(BoxTrack::FirstLock, pet, *rightLockParticles)
            : OpenLock(BoxTrack::SecondLock, pet, *leftLockParticles);
}

void PortalBox::OnTap() {
    if (!AllLocksUnlocked()) {
        ShopPopup::ShowKeys({portalData->unlockAfterAnimal1->unicornType, portalData->unlockAfterAnimal2->unicornType});
        if (!playingAnimation && !unlockSequenceInProgress) Bob();
    }
    KeyedBox::OnTap();
}

void PortalBox::Bob() {
    // A bob that started halfway through another would begin from a raised height.
    if (Tween::IsRunning(bob)) return;
    bob = Tween::MoveY(Object(), initialY + 1, 0.8f, {.ease = Ease::InOutQuint, .thereAndBack = true});
}

Sequence PortalBox::FlyUp() {
    constexpr float TIME = 0.6f;
    SoundController::PlaySound(Sounds::PortalBoxUp, {.x = Object()->Position().x});
    Tween::MoveY(Object(), initialY + 10, TIME, {.ease = Ease::InBack});
    co_await TIME;
}
