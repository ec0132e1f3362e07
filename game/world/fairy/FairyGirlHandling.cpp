// The part of the fairy girl's behaviour while the player drags her, and after the player has dropped her: on a pet, a
// toy, her home, or a machine in whose pod she can sit.
#include "engine/scene/Maths.h"
#include "engine/system/Clock.h"
#include "game/pets/BaseAnimalBehaviour.h"
#include "game/world/BaseRoomController.h"
#include "game/world/RoomRestrictions.h"
#include "game/world/fairy/CharacterInteractionManager.h"
#include "game/world/fairy/FairyGirlBehaviour.h"
#include "game/world/fairy/FairyGirlHome.h"
#include "game/world/toys/ToyBase.h"

// With the default `flySpeed` of 3, the factor of 8 sends her home at 24 units per second, so a
// start 12 units away gives a flight of half a second.
static constexpr float DRAG_DIR_THRESH_PIXELS = 6, JUMP_SPEED = 10, FLY_HOME_SPEED_FACTOR = 8;
static constexpr Quaternion UPRIGHT{1, 0, 0, 0};

// --- Dragging

void FairyGirlBehaviour::BeginDragging(Vector3 point) {
    // While she is with a pet, the drag is refused and her state never becomes `Dragging`;
    // `EndDragging` relies on this.
    if (IsBusy()) return;
    // Her own `EndRemove` sets `IdleInAir`, so the toy must be finished with her before the state
    // becomes `Dragging`.
    if (IToy* toy = activeToy) {
        toy->BeginRemove();
        toy->EndRemove();
    }
    ChangeState(State::Dragging);
    DraggableObject::BeginDragging(point);
    BaseRoomController::SetDraggingObject(Object());
}

void FairyGirlBehaviour::HandleDragging(Vector3 screenPoint) {
    using Room = RoomRestrictions;
    const Camera* camera = Camera::Main();
    if (!camera) return;
    const Vector3 held = camera->ToWorld(screenPoint) - offset;
    // The depth follows from the height at which she is held, before that height is limited, and
    // ends at the middle of the room: with z limits of 0 and 10, she stays between 0 and 5.
    const Vector3 target(std::clamp(held.x, -BaseRoomController::RoomWidthLeft(), BaseRoomController::RoomWidthRight()),
                         std::clamp(held.y, Room::MinY(), Room::MaxY()),
                         std::clamp(Room::GetZFromY(held.y), Room::MinZ(), (Room::MinZ() + Room::MaxZ()) / 2));
    // The speed grows with the distance still to cover: half a unit away gives 10 units per
    // second. Moving the body instead of setting the position keeps contacts working, and
    // `UpdateCoasting` reads the same velocity after a throw.
    rb->SetVelocity(20.f * (target - Position()));
    FaceDragDirection(screenPoint.x);
    Surroundings::ScrollAtEdges(screenPoint.x);
}

// `previousDragX` stays unchanged while the pointer has moved too little, so small steps add up.
// From 100, the positions 103 and 106 change nothing, but 109 is more than 6 pixels away and turns
// her right. When she hardly moves sideways, she faces the front and the reference starts anew.
void FairyGirlBehaviour::FaceDragDirection(float screenX) {
    using enum FairyGirlAnimName;
    if (std::abs(rb->Velocity().x) < 0.5f) {
        lookDirection = Direction::Neutral;
        Loop(Idle_Floating);
    } else if (std::abs(screenX - previousDragX) > DRAG_DIR_THRESH_PIXELS) {
        lookDirection = screenX > previousDragX ? Direction::Right : Direction::Left;
        Loop(Facing(Interactions_DragRight, Interactions_DragLeft));
    } else {
        return;
    }
    previousDragX = screenX;
}

// --- Dropping

void FairyGirlBehaviour::EndDragging() {
    DraggableObject::EndDragging();
    if (currentState != State::Dragging) return;
    HandleObjectsOnRelease() ? SaveData() : ChangeState(State::InertiaSlowingDown);
}

// Drops the fairy girl on the objects below her, from front to back, until one of them accepts her.
bool FairyGirlBehaviour::HandleObjectsOnRelease() {
    std::vector<SceneObject*> hits;
    for (const TouchShape* shape : TouchShape::FindInBox(detectionPivot->Position(), Vector2(0.5f)))
        hits.push_back(shape->Object());
    // Each object gets all four tests before the next one is tried. Pets, toys and machines are
    // also found through a child that was hit, but a home must be on the hit object itself.
    for (SceneObject* hit : hits) {
        if (auto* pet = hit->GetInParents<BaseAnimalBehaviour>(); pet && TryPlayWith(*pet)) return true;
        if (auto* toy = hit->GetInParents<ToyBase>(); toy && CanUseObject(toy)) {
            ChangeState(State::EquippingToy);
            // The toy's answer is final: if it refuses her, the objects behind it aren't tried,
            // and `EndDragging` lets her drift.
            return toy->EquipToy(this);
        }
        if (TryEquipHome(hit->Get<FairyGirlHome>(), false)) return true;
        if (auto* machine = hit->GetInParents<ISeatsFairy>(); machine && machine->TryPutAnimalInPod(*this, *hit))
            return true;
    }
    return false;
}

// --- Dropped on a pet

bool FairyGirlBehaviour::TryPlayWith(BaseAnimalBehaviour& pet) {
    // `TryInteract` comes last, so no scene is requested unless both characters are free.
    return CanInteractWithChar() && pet.CanInteractWithChar() && CharacterInteractionManager::TryInteract(*this, pet);
}

bool FairyGirlBehaviour::TakeDropped(BaseAnimalBehaviour& pet, SceneObject& hit) {
    return hit.IsUnder(Object()) && TryPlayWith(pet);
}

// --- Dropped on her home

bool FairyGirlBehaviour::TryEquipHome(FairyGirlHome* home, bool teleport) {
    // Null is an ordinary case here: `HandleObjectsOnRelease` passes the result for whatever
    // object was hit.
    if (!home) return false;
    const Vector3 seat = home->fairySpawnPivot->Position();
    if (teleport) {
        destPos = seat;  // replaces the saved position, which may be in another room
        SetPosition(seat);
    } else {
        SetDestination(seat);
        // Needs the destination set just before. The offset is added to the height halfway between
        // start and seat: from y 1 to a seat at y 3, the curve's control point is at 2 + 5 = 7,
        // before `yBounds` limits it.
        UpdateFlightVariables(FLY_HOME_SPEED_FACTOR * flySpeed, seat.y + 2);
        BeginMovement(State::Flying, State::IdleAtHome);
    }
    currentHome = home;
    home->SetFairyEquipped();
    return true;
}

void FairyGirlBehaviour::LeaveHome() {
    // The home must be told before the pointer is cleared. A second call finds no home and does
    // nothing.
    if (currentHome) currentHome->RemoveFairy();
    currentHome = nullptr;
}

// --- Riding a toy

void FairyGirlBehaviour::UseToy(IToy* toy) {
    ChangeState(State::InToy);
    activeToy = toy;
    // Removes the speed left from a drag or flight, which would otherwise carry her body off the
    // toy.
    rb->SetVelocity(Vector3(0));
}

void FairyGirlBehaviour::BeginEquipToy() {
    SetRotation(UPRIGHT);
}

void FairyGirlBehaviour::PerformJumpUpdate(Vector3, Vector3 target, std::function<void()> onFinish) {
    const Vector3 next = Maths::MoveTowards(Position(), target, JUMP_SPEED * Clock::DeltaTime());
    // The last step isn't applied; `onFinish` has to deal with the remaining gap. At 60 frames per
    // second a step is about 0.17, so from 0.25 away the next point is within 0.1 and she stays
    // where she is.
    glm::distance(next, target) <= 0.1f ? onFinish() : SetPosition(next);
}

void FairyGirlBehaviour::EndRemove(SceneObject*) {
    ResetRotationAndSize();
    ChangeState(State::IdleInAir);
}

// --- Sitting in a pod

void FairyGirlBehaviour::PutInsidePod(MachinePod* pod) {
    ChangeState(State::InPod);
    // The parent must be set first, because the local position of zero is relative to it.
    Object()->SetParent(pod->podSnap);
    Object()->SetLocalPosition(Vector3(0));
    SetRotation(UPRIGHT);
}

void FairyGirlBehaviour::RemoveFromPod() {
    if (IsInPod()) ChangeState(State::IdleInAir);
}

void FairyGirlBehaviour::LeavePod() {
    // She must be detached before the reset, since `initScale` as a local scale would otherwise be
    // multiplied by the pod's.
    Object()->SetParent(nullptr);
    ResetRotationAndSize();
}

// Called when she leaves a toy or pod, which may have changed her rotation and size.
void FairyGirlBehaviour::ResetRotationAndSize() {
    Object()->SetLocalScale(initScale);
    SetRotation(UPRIGHT);
}
