/*
 * Runs the shared frame around the opening of a lock: it blocks the player's input, brings the
 * camera and a pet to the lock, and then gives control back. `Begin` enters the owner in one list
 * that all sequences share, and `End` or `Forget` takes it out. Only the `End` that leaves the
 * list empty enables the input, so each `Begin` needs one of these two calls.
 */
#include "game/world/boxes/UnlockSequence.h"

#include "engine/system/Random.h"
#include "game/pets/AnimalController.h"
#include "game/pets/BaseAnimalBehaviour.h"
#include "game/world/BaseRoomController.h"
#include "game/world/CameraMovement.h"
#include "game/world/RoomRestrictions.h"

// The owners of all running sequences. An owner with several sequences is listed several times.
static std::vector<Ref<Component>>& Unlockers() {
    static PerRun<std::vector<Ref<Component>>> owners;
    // Owners that were destroyed before their `End` drop out at each access. Otherwise the list
    // would never become empty, and the input would stay disabled.
    std::erase_if(*owners, [](const Ref<Component>& owner) { return !owner; });
    return *owners;
}

Sequence UnlockSequence::Begin(Ref<Component> owner) {
    Unlockers().push_back(owner);
    const RoomUIManager* hud = BaseRoomController::UiManager();
    if (hud && !hud->IsHidden()) BaseRoomController::DeactivateUI(true, 1);
    InputManager::DisableInput();
    co_await 2.5;
}

Sequence UnlockSequence::End(Ref<Component> owner) {
    // The list still contains this owner, so a size of 1 means that no other sequence is running.
    // With two sequences, the first `End` finds 2, skips the wait, removes itself and returns
    // below.
    if (Unlockers().size() == 1) {
        CameraMovement::StopFollowingObject(1);
        BaseRoomController::ActivateUI(1);
        co_await 1;
    }
    Forget(*owner);
    // The list is checked again because another sequence may have begun during the second of
    // waiting. That one then enables the input in its own `End`.
    if (!Unlockers().empty()) co_return;
    // Another sequence may have made the camera follow an object while this one was waiting, so stop that.
    if (CameraMovement::IsFollowing()) CameraMovement::StopFollowingObject(1);
    BaseRoomController::ActivateUI(1);
    InputManager::EnableInput();
}

void UnlockSequence::Forget(const Component& owner) {
    auto& owners = Unlockers();
    // Removes one entry only, so an owner with two sequences stays listed until both have ended.
    const auto found = std::ranges::find(owners, &owner, &Ref<Component>::Get);
    if (found != owners.end()) owners.erase(found);
}

bool UnlockSequence::Runs(const Component& owner) {
    return std::ranges::count(Unlockers(), &owner, &Ref<Component>::Get) > 0;
}

void UnlockSequence::Watch(SceneObject* target, float seconds) {
    CameraMovement::FollowObject(target, 1.3f, seconds - 0.3f, 0.13f, true);
}

Sequence UnlockSequence::RunToLock(Ref<BaseAnimalBehaviour> pet, Vector3 spot, Ref<SceneObject> camTarget, float speed,
                                   Animations gait) {
    pet->TakeManualControl();
    pet->sphereCollider->SetOn(false);
    StopOtherMovingAnimals(*pet, spot);
    // The camera, the movement and the wait share this time. For example, a distance of 6 at speed
    // 3 takes 2 seconds.
    const float seconds = glm::distance(pet->Position(), spot) / speed;
    Watch(camTarget, seconds);
    const Direction direction = spot.x > pet->Position().x ? Direction::Right : Direction::Left;
    // A walking pet moves its legs twice as fast as usual, or its hooves would slide over the floor.
    pet->PlayAnimation(gait, true, direction)->speed = gait == Animations::Walk ? 2 : 1;
    Tween::Move(pet->Object(), spot, seconds);
    co_await seconds;
    pet->sphereCollider->SetOn(true);
}

void UnlockSequence::StopOtherMovingAnimals(const BaseAnimalBehaviour& pet, Vector3 spot) {
    using enum AnimalState;
    constexpr AnimalState MOVE_STATES[] = {Dizzy,   Eating,  GetBackUp,     None,        PhysicsTakeOver,
                                           Pooping, Running, ShowAffection, StopForFood, Waiting,
                                           Walking, Talking, WaitingForFood};
    // For a spot at x = 5 and a left width of 10, the line is at 2, and pets beyond it are put
    // between -8 and 2. `std::min` keeps the range valid when the spot is close to the left wall:
    // with a left width of 0 and a spot at 4, both ends are 1.
    const float line = spot.x - 3, farLeft = std::min(2 - BaseRoomController::RoomWidthLeft(), line);
    Random& chance = Random::Shared();
    for (BaseAnimalBehaviour* other : AnimalController::Animals()) {
        if (other == &pet || other->Position().x <= line || !std::ranges::count(MOVE_STATES, other->State())) continue;
        const float z = chance.Float(-2, 1.85f);
        // The height follows from the random depth, so that the pet stands on the floor there.
        other->SetPosition({chance.Float(farLeft, line), RoomRestrictions::GetYFromZ(z), z});
        other->SetState(Waiting);
    }
}
