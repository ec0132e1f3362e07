/*
 * Runs a ride that ends in another scene: the doors open while the rider shrinks, they close once
 * it is inside, and `Leaving` changes the scene a second later. The steps share
 * `mustEnableTouches`, which is true from `BeginEquip` until the scene change begins and tells
 * `EndRemove` whether it must give the input back.
 */
#include "game/world/wardrobes/WardrobeToy.h"

#include "engine/scene/Tween.h"
#include "game/core/sound/SoundController.h"
#include "game/pets/AnimalData.h"
#include "game/pets/AnimalSelection.h"
#include "game/pets/BaseAnimalBehaviour.h"
#include "game/world/BaseRoomController.h"
#include "game/world/CameraMovement.h"

static constexpr float RIDER_SCALE = 0.63f, SHRINK_TIME = 0.7f;
static constexpr float OPENING_SPEED = 3, CLOSING_SPEED = 2;
static constexpr float DOOR_DEPTH = -0.2f;  // draws the doors in front of the pet or fairy girl

static void SetTouchesAndScrolling(bool on) {
    if (CameraMovement::Instance()) CameraMovement::Instance()->SetOn(on);
    if (on)
        InputManager::EnableInput();
    else
        InputManager::DisableInput();
}

void WardrobeToy::OnCreate() {
    ToyBase::OnCreate();
    const auto& parts = animList->Skeleton()->SplitAt("doorLeft");
    if (!parts.empty()) parts.back()->SetLocalPosition({0, 0, DOOR_DEPTH});
    animList->PlayAnimation(WardrobeAnimation::Idle, true);
}

void WardrobeToy::PlayDoors(WardrobeAnimation name, float speed) {
    animList->PlayAnimation(name, false)->speed = speed;
}

void WardrobeToy::BeginEquip() {
    mustEnableTouches = true;
    SetTouchesAndScrolling(false);
    PlayDoors(WardrobeAnimation::Open, OPENING_SPEED);
    // The number of the tween is kept because the rider can leave before the shrinking ends.
    // `EndRemove` then cancels it.
    shrinking = Tween::Scale(Holder()->HolderObject(), RIDER_SCALE, SHRINK_TIME);
    ToyBase::BeginEquip();
}

void WardrobeToy::EndEquip() {
    ToyBase::EndEquip();
    PlayDoors(WardrobeAnimation::Close, CLOSING_SPEED);
    leaving = Start(Leaving());
}

Sequence WardrobeToy::Leaving() {
    co_await 1;
    mustEnableTouches = false;  // `EndRemove` must not enable touches any more, since the next scene is loading
    SoundController::PlaySound(Sounds::ButtonClick);
    // `Rider()` is null when no pet is inside, as with the fairy girl. Clearing the selection then
    // keeps an earlier pet from staying selected.
    if (const BaseAnimalBehaviour* pet = Rider())
        AnimalSelection::SetSelectedAnimal({pet->Type(), AnimalData::GetUnicornCategoryFromUnicornType(pet->Type())});
    else
        AnimalSelection::ClearSelectedAnimal();
    BaseRoomController::ChangeScene(activity);
}

// Enables touches again if the pet or fairy girl leaves before the activity has started.
void WardrobeToy::EndRemove() {
    Tween::Cancel(shrinking);
    ToyBase::EndRemove();
    // After a completed ride the flag is already false, so the scene change goes on and touches
    // stay off. Otherwise `Leaving` is stopped, or the scene would change without a rider.
    if (!std::exchange(mustEnableTouches, false)) return;
    leaving.Stop();
    SetTouchesAndScrolling(true);
    animList->PlayAnimation(WardrobeAnimation::Idle, true);
}
