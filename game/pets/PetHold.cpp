// How toys, beds and machines hold a pet, and how the pet resets itself afterwards.
#include "game/pets/AnimalController.h"
#include "game/pets/BaseAnimalBehaviour.h"
#include "game/pets/Surroundings.h"

using Pet = BaseAnimalBehaviour;

void Pet::TakeHold(IPetHolder& holder, AnimalState heldState, Grip grip) {
    if (hold && Holder() != &holder) Free();
    SetState(heldState);
    if (!hold)
        hold = Hold{&holder, dynamic_cast<Component&>(holder).Object(), nullptr, Object()->Parent(),
                    animController->Object()->LocalPosition()};
    hold->seat = grip.seat;
    SetRotation({1, 0, 0, 0});
    rigidBody->gravity = false;
    rigidBody->SetVelocity(Vector3(0));
    SetKinematic(true);
    sphereCollider->trigger = !grip.isSolid;
    if (grip.seat) SetPosition(grip.seat->Position());
}

void Pet::GiveBack() {
    EndHold();
    animalBedState = AnimalBedState::Removed;  // otherwise `SetState` would keep a sleeping pet in its bed
    SetState(AnimalState::Walking);
    animalBedState = AnimalBedState::Empty;
}

void Pet::Free() {
    if (!hold) return;
    if (IPetHolder* holder = Holder()) holder->LetGo(*this);
    GiveBack();
    constexpr float DEEPEST_WALK = 1.5f;  // greatest depth (z) at which the pet is put down, in front of the furniture
    const float z = std::clamp(Position().z, Surroundings::MinZ(), DEEPEST_WALK);
    SetPosition({Position().x, Surroundings::FloorHeight(z), z});
}

void Pet::EndHold() {
    if (!hold) return;
    const Hold ended = *std::exchange(hold, std::nullopt);
    if (Object()->Parent() != ended.parent) Object()->SetParent(ended.parent);
    Object()->SetLocalScale(AnimalController::SceneScaleMultiplier());
    SetRotation({1, 0, 0, 0});
    // Reset the x and y position of the pet's figure, but keep z, which sorts overlapping pets.
    SceneObject* figure = animController->Object();
    figure->SetLocalPosition({ended.figurePosition.x, ended.figurePosition.y, figure->LocalPosition().z});
    touchableCollider->SetOn(true);
    sphereCollider->SetOn(true);
    sphereCollider->trigger = false;
    DisableRotation();
    rigidBody->gravity = true;
    SetKinematic(false);
    jump = {};
}

void Pet::UpdateHold() {
    if (hold && (!hold->holder || !hold->holderObject->IsShown())) Free();
}

void Pet::OnLateUpdate() {
    if (hold && hold->seat) SetPosition(hold->seat->Position());
}
