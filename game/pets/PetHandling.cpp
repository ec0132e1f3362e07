// How a pet moves while the player holds it, after it was thrown, while it jumps, and while a script controls it.
#include <cmath>

#include "engine/scene/Maths.h"
#include "engine/scene/Tween.h"
#include "engine/system/Clock.h"
#include "engine/system/Log.h"
#include "game/core/touch/InputManager.h"
#include "game/pets/AnimalController.h"
#include "game/pets/AnimalSelection.h"
#include "game/pets/BaseAnimalBehaviour.h"
#include "game/pets/Surroundings.h"

using Pet = BaseAnimalBehaviour;

// --- Held by the player

void Pet::OnTouch(const TouchRef& finger) {
    using enum AnimalState;
    // A pet that a script is leading, that a machine is using or that is in the middle of a jump
    // ignores the finger.
    if (isMovingByForce || IsMachineWorking() || jump.isSetUp) return;
    // A pet in a toy stays there: the finger is remembered and passed on to the toy, and the state
    // doesn't change.
    if (state == InToy) {
        touch = finger;
        if (ActiveToy) ActiveToy->OnRiderTouched(finger);
        return;
    }
    if (!Allows(PetStates::PICK_UP)) return;
    coolDownTimer->Reset();
    touch = finger;
    InteractType = InteractionTypes::None;
    SetState(Dragging);
    Surroundings::PickedUp(Object());
}

// Gravity is off because `StepDragging` sets the velocity itself in each physics step. The pet may
// have been waiting, which makes its body kinematic, so that is undone here.
void Pet::EnterDragging() {
    SetParent(AnimalController::Parent());
    PlaySound(Sounds::AnimalPickup, 2, false);
    PlayAnimation(Animations::Surprise, true);
    PlayAnimation(Animations::Empty, false, Direction::Neutral, true);
    ignoreCollisionTimer = 0;
    PlayDraggingAnimations();
    rigidBody->gravity = false;
    SetKinematic(false);
}

// The player has let go of the pet, or something else has taken it out of the player's hand, such as the shop, which
// puts it in the middle of the screen.
void Pet::LeaveDragging() {
    rigidBody->gravity = true;
    Surroundings::Dropped(*this, nullptr);
}

// Steers by velocity instead of setting the position, so the pet still has a speed when `Release`
// throws it. The speed is 20 times the remaining distance: 0.1 units away gives 2 units per
// second, so the pet slows down as it gets close.
void Pet::StepDragging() {
    const Camera* camera = Camera::Main();
    if (!touch || !camera) return;
    const Vector3 finger = camera->ToWorld(touch->screenPos);
    const float height = finger.y - 0.5f, nearest = Surroundings::MinZ(), deepest = Surroundings::MaxZ();
    // The higher the finger, the further the matching floor point may be, but the pet stays in the
    // front half of the room. With a range from 0 to 4, the depth is at most 2.
    const float depth = std::clamp(Surroundings::FloorDepth(height), nearest, (nearest + deepest) / 2);
    rigidBody->SetVelocity(20.f * (Vector3(finger.x, height, depth) - Position()));
}

void Pet::UpdateDragging() {
    if (!touch || touch->HasEnded() || !InputManager::IsTouching()) Release();
}

// Turns the drag into a throw: the velocity from the last `StepDragging` is kept, but limited to
// `maxThrowVelocity`. With a limit of 10, a velocity of (12, 16, 0) has speed 20 and becomes (6,
// 8, 0).
void Pet::Release() {
    EnableRagdoll();
    rigidBody->mass = defaultMass;
    InteractType = InteractionTypes::Drop;
    const Vector3 velocity = rigidBody->Velocity();
    const float speed = glm::length(velocity);
    if (speed > maxThrowVelocity) rigidBody->SetVelocity(velocity / speed * maxThrowVelocity);
    restingSteps = 0;
    SetState(AnimalState::GetBackUp);
    // `touch` is cleared only here, in the same step that hands the finger to `Surroundings`.
    Surroundings::Dropped(*this, std::exchange(touch, nullptr));
}

// Counts the consecutive physics steps in which a thrown pet hardly moves. The pet gets up only after several such
// steps, since a single one may be the highest point of the throw.
void Pet::StepGetBackUp() {
    // One faster step starts the count again: speeds of 0.05, 0.05 and 0.3 leave it at 0.
    // `UpdateGetBackUp` waits for 5.
    restingSteps = glm::length(rigidBody->Velocity()) < 0.1f ? restingSteps + 1 : 0;
}

void Pet::UpdateGetBackUp() {
    if (restingSteps >= 5) SelectRandomState({AnimalState::Walking, AnimalState::Waiting});
}

void Pet::EnterMidAir() {
    PlayAnimation(Animations::InTheAir, true);
    SetKinematic(false);
    rigidBody->gravity = false;
}

// Works over many steps: waits until the body is almost still, then turns it upright a little per
// call, with `rightingVelocity` carrying the smoothing from one call to the next. Once less than 1
// degree is left, the rotation is locked, the rest is removed and the pet walks.
void Pet::StepPhysicsTakeOver() {
    if (glm::length(rigidBody->Velocity()) > 0.02f) return;
    rigidBody->SetAngularVelocity(Vector3(0));
    const float turn = Object()->Angles().z;
    if (std::abs(Maths::AngleBetween(turn, 0)) >= 1)
        return Object()->SetAngles(
            {0, 0, Maths::SmoothDampAngle(turn, 0, rightingVelocity, 0.01f, Clock::DeltaTime())});
    DisableRotation();
    Object()->SetAngles(Vector3(0));
    SetState(AnimalState::Walking);
}

// --- Jumping

void Pet::SetupJump(Vector3 start, Vector3 target) {
    jump.isSetUp = true;
    SetKinematic(true);
    jump.time = 0;
    jump.start = start;
    // A phase chosen beforehand is kept. After `EquipWithForce`, or `JumpToTarget` with `InAir`,
    // the pet therefore flies at once, without the squat.
    if (jump.state != JumpState::Neutral) return;
    animController->ResetTrack(AnimationTrack::Body);
    jump.entry = PlayAnimation(Animations::Squat, false, start.x < target.x ? Direction::Right : Direction::Left);
    jump.state = JumpState::Start;
}

// A missing entry counts as over, so a jump without an animation can't get stuck.
static bool IsOver(const EntryRef& entry) {
    return !entry || entry->IsComplete();
}

// Call this in each frame until `onFinish` runs. `start` matters only in the call that sets up the
// jump, while `target` is read each time, so the pet can land on something that moves.
void Pet::PerformJumpUpdate(Vector3 start, Vector3 target, std::function<void()> onFinish) {
    if (!jump.isSetUp) SetupJump(start, target);
    // Nobody sees the jump of an invisible pet, so it is skipped, but `onFinish` still runs.
    if (!IsVisible()) {
        SetPosition(target);
        return FinishJump(onFinish);
    }
    switch (jump.state) {
        case JumpState::Start:
            if (!IsOver(jump.entry)) return;
            jump.state = JumpState::InAir;
            jump.entry = PlayAnimation(Animations::InTheAir, true);
            return;
        case JumpState::InAir:
            if (FlyOn(target)) jump.state = JumpState::End;
            // Restart the squat in each frame, so that it only begins when the pet lands.
            if (jump.time >= 0.85f) jump.entry = PlayAnimation(Animations::Squat, false);
            return;
        case JumpState::End:
            // The squat was last restarted in the frame of the landing, and the jump ends when it
            // has played.
            if (IsOver(jump.entry)) FinishJump(onFinish);
            return;
        case JumpState::Neutral:
            return;
    }
}

// Moves the pet along the arc of its jump. Returns true after the landing.
bool Pet::FlyOn(Vector3 target) {
    if (jump.time <= 0) PlaySound(Sounds::AnimalJump, 2);
    // A flight takes two thirds of a second, whatever the distance. The limit of 1 makes the pet
    // land exactly on the target.
    jump.time = std::min(1.f, jump.time + 1.5f * Clock::DeltaTime());
    // A parabola that is 0 at both ends and peaks at `jumpHeight` halfway: 4 * 0.5 * 0.5 = 1. At a
    // quarter of the time it reaches 0.75 of that height.
    const float arc = 4 * jumpHeight * jump.time * (1 - jump.time);
    SetPosition(Maths::Lerp(jump.start, target, jump.time) + Vector3(0, arc, 0));
    if (jump.time < 1) return false;
    PlaySound(Sounds::AnimalDrop);
    return true;
}

// The jump is reset before the callback runs, so a callback may start the next jump without having
// it wiped.
void Pet::FinishJump(const std::function<void()>& onFinish) {
    jump.Restart();
    jump.entry = nullptr;
    SetKinematic(false);
    if (onFinish) onFinish();
}

void Pet::JumpToTarget(Vector3 target, std::function<void()> callback, JumpState initJumpState) {
    jump.end = target;
    // Must be set before `SetupJump`, which begins with the squat only if the phase is `Neutral`.
    jump.state = initJumpState;
    SetupJump(Position(), target);
    jump.onFinish = std::move(callback);
    jump.isOwn = true;
}

// The flag and the stored callback are cleared before the callback is called. It may call
// `JumpToTarget` again, and clearing them afterwards would destroy the new jump's values.
void Pet::UpdateOwnJump() {
    PerformJumpUpdate(jump.start, jump.end, [this] {
        jump.isOwn = false;
        if (const auto done = std::exchange(jump.onFinish, nullptr)) done();
    });
}

void Pet::EquipWithForce(Direction direction) {
    jump.entry = PlayAnimation(Animations::InTheAir, false, direction);
    jump.state = JumpState::InAir;
}

// Passes an empty callback, so `onFinish` isn't called. The pet isn't moved to the target but is
// left to physics wherever it is in the arc.
void Pet::CancelJump() {
    Log::Info("jump canceled: " + std::string(NameOf(data.type)));
    jump.time = 0;
    FinishJump({});
}

// --- Controlled by a script

void Pet::TakeManualControl() {
    // Must come first: it lets go of toys and beds, puts the pet on the floor and makes it walk
    // with physics, all of which the lines below override.
    Free();
    jump.Restart();
    InteractType = InteractionTypes::None;
    isManualControl = true;
    // End the old state, such as a dance, but don't call `SetState`, which would also reset the pet's speed.
    Run(RulesOf(state).leave);
    state = AnimalState::ManualControl;
    walkingDistance = 0;
    // With its own position as destination, the pet has already arrived and stays put until a
    // script moves it.
    destination = {Position().x, Position().z};
    SetKinematic(true);
}

void Pet::EndManualControl() {
    isMovingByForce = isManualControl = false;
    SetState(AnimalState::Walking);
}

// Leads the pet with the usual walking force. Under manual control, `UpdateArrival` runs the
// callback once the pet is within 0.15 of the target on the floor; the target's height is ignored.
// If the pet gets stuck, `UpdateStuck` makes its current position the destination, so the script
// still continues.
void Pet::ForceMoveToTarget(Vector3 target, std::function<void()> callback, float speedMultiplier) {
    jump.Restart();
    InteractType = InteractionTypes::None;
    onForceMoved = std::move(callback);
    isMovingByForce = true;
    // Set directly, since entering the state through `EnterWalking` would choose a random
    // destination and speed.
    state = AnimalState::Walking;
    walkingDistance = timer = 0;
    destination = {target.x, target.z};
    runForce = moveForce * speedMultiplier;
    SetMovementSpeed(1.5f * speedMultiplier);
    SetKinematic(false);
    FaceWalk(Animations::WalkDirectionalRandom);
    PlayAnimation(Animations::Neutral, true);
}

void Pet::ForceMoveToTargetNoPhysics(Vector3 target, std::function<void()> callback, float speedMultiplier) {
    // Prevents a division by zero below and bounds the duration: a multiplier of 0 gives 1 / 0.1 =
    // 10, a multiplier of 2 gives 0.5.
    speedMultiplier = std::max(0.1f, speedMultiplier);
    // The tween reports the arrival itself. A callback left from an earlier walk would otherwise
    // run in `UpdateArrival`.
    onForceMoved = nullptr;
    jump.Restart();
    isMovingByForce = true;
    walkingDistance = 0;
    destination = {target.x, target.z};
    runForce = moveForce * speedMultiplier;
    SetMovementSpeed(1.5f * speedMultiplier);
    SetKinematic(true);
    FaceWalk(Animations::WalkDirectionalRandom);
    Tween::Move(Object(), target, 1 / speedMultiplier, {.then = std::move(callback)});
}

// Returns null, and leaves the pet as it is, if it is already in that room.
std::shared_ptr<AnimalSelectionData> Pet::BeginTeleportingToRoom(RoomType targetRoom, std::function<void()> callback) {
    if (targetRoom == Surroundings::Type()) return nullptr;
    state = AnimalState::TeleportingToRoom;
    auto selection = std::make_shared<AnimalSelectionData>();
    selection->selectedUnicornType = data.type;
    selection->selectedUnicornCategory = AnimalData::GetUnicornCategoryFromUnicornType(data.type);
    if (targetRoom == RoomType::Undefined) Object()->Destroy();
    if (targetRoom == RoomType::Basketball) {
        SetState(AnimalState::Walking);
        if (callback) callback();
    }
    return selection;
}

// --- Settings of the physical body

void Pet::SetParent(SceneObject* parent) {
    Object()->SetParent(parent);
    // The local scale is relative to the parent, so it is set again after each change of parent.
    Object()->SetLocalScale(AnimalController::SceneScaleMultiplier());
}

void Pet::Sleep() {
    DisableRotation();
    SetKinematic(true);
    Object()->SetAngles(Vector3(0));
}

void Pet::DisableRotation() {
    rigidBody->frozenTurn = ALL_AXES;
    sphereCollider->surface = pMat;
}

void Pet::EnableRotation() {
    // Only the turn around z is free, the one that `StepPhysicsTakeOver` later brings back to 0.
    rigidBody->frozenTurn = {true, true, false};
    sphereCollider->surface = pMatRagdoll;
}

// Lets the body fall and collide again, for instance after dragging, which turned gravity off. It
// doesn't unlock the rotation; `EnableRotation` does that.
void Pet::EnableRagdoll() {
    SetKinematic(false);
    rigidBody->collides = true;
    rigidBody->gravity = true;
}

void Pet::SetKinematic(bool kinematic) {
    rigidBody->SetKinematic(kinematic);
}
