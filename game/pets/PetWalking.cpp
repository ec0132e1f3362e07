// How a pet walks: a force pushes its body towards its destination, and the collision with the sloped floor determines
// its height.
#include "engine/physics/Physics.h"
#include "engine/scene/Maths.h"
#include "engine/system/Clock.h"
#include "engine/system/Log.h"
#include "engine/system/Random.h"
#include "game/core/sound/SoundController.h"
#include "game/pets/BaseAnimalBehaviour.h"
#include "game/pets/Surroundings.h"

using Pet = BaseAnimalBehaviour;

static Vector2 OnFloor(Vector3 position) {
    return {position.x, position.z};
}

// --- Walking

void Pet::BeginWalk(float speedFactor, float animationSpeed, Animations animation) {
    InteractType = InteractionTypes::None;
    lastPos = OnFloor(Position());
    walkingDistance = 0;
    destination = Surroundings::NewDestination(*this);
    runForce = moveForce * speedFactor;
    SetMovementSpeed(animationSpeed);
    SetKinematic(false);
    FaceWalk(animation);
}

void Pet::FaceWalk(Animations animation) {
    moveDirection = Vector3(destination - OnFloor(Position()), 0);
    PlayAnimation(animation, true, moveDirection.x < 0 ? Direction::Left : Direction::Right);
}

void Pet::EnterWalking() {
    jump.Restart();
    timer = 0;
    const float speed = Random::Shared().Float(1, 2);
    BeginWalk(speed, 1.5f * speed, Animations::WalkDirectionalRandom);
    // `checkForObjectsInPath` is set after a collision or a conversation. The pet then walks somewhere else.
    if (std::exchange(checkForObjectsInPath, false)) {
        destination = Surroundings::NewDestination(*this);
        FaceWalk(Animations::WalkDirectionalRandom);
    }
    PlayAnimation(Animations::Neutral, true, moveDirection.x < 0 ? Direction::Left : Direction::Right);
}

void Pet::UpdateWalking() {
    timer += Clock::DeltaTime();
    if (data.type == UnicornTypes::TallJelly_IAP) UpdateJellyJumps();
}

void Pet::StepWalking() {
    PushTowardsDestination();
    // A pet that has landed on top of other pets isn't grounded and can't walk away, so push it off to the front.
    if (!isGrounded && std::abs(rigidBody->Velocity().y) < 0.05f) rigidBody->AddForce({0, 0, -0.6f * moveForce});
    const Vector3 position = Position();
    const float z = std::clamp(position.z, Surroundings::MinZ(), Surroundings::MaxZ());
    if (z != position.z) SetPosition({position.x, position.y, z});
}

void Pet::PushTowardsDestination() {
    lastPos = OnFloor(Position());
    const Vector2 toDestination = destination - lastPos;
    const float length = glm::length(toDestination);
    if (isGrounded && length > 1e-5f)
        rigidBody->AddForce(Vector3(toDestination.x, 0, toDestination.y) / length * runForce);
}

bool Pet::IsAtDestination() const {
    return glm::distance(OnFloor(Position()), destination) <= 0.15f;
}

void Pet::UpdateArrival() {
    if (ignoreCollisionTimer >= 0) ignoreCollisionTimer -= Clock::DeltaTime();
    // A pet that has just left a toy may be above its destination. If it waited now, it would hang in the air.
    if (!IsAtDestination() || (!isGrounded && !isManualControl)) return;
    const bool wasLed = std::exchange(isMovingByForce, false);
    if (!isManualControl) return SelectRandomState({AnimalState::Walking, AnimalState::Waiting});
    if (!wasLed) return;
    state = AnimalState::ManualControl;
    SetKinematic(true);
    if (const auto done = std::exchange(onForceMoved, nullptr)) done();
}

// Checks whether the pet is blocked, which means that it no longer gets closer to its destination.
void Pet::UpdateStuck() {
    if (state != AnimalState::Walking) {
        walkingDistance = walkingTime = 0;
        return;
    }
    walkingTime += Clock::DeltaTime();
    if (walkingTime <= walkStuckTimeout) return;
    walkingTime = 0;
    const float distance = glm::distance(OnFloor(Position()), destination);
    const bool isStuck = walkingDistance > 0 && walkingDistance - distance < walkStuckSpeedThreshold;
    walkingDistance = isStuck ? 0 : distance;
    if (!isStuck) return;
    if (!isMovingByForce) return SetState(AnimalState::Walking);
    Log::Info("stuck lol");
    destination = OnFloor(Position());
}

// --- Waiting

void Pet::EnterWaiting() {
    animController->ResetTrack(AnimationTrack::Body);
    ignoreCollisionTimer = ignoreCollisionTime / 3;
    SetKinematic(true);
    timer = 0;
    const bool isChocolate = data.type == UnicornTypes::TallChocolate_IAP;
    if (isChocolate || data.type == UnicornTypes::TallCandy_IAP) {
        PlaySound(isChocolate ? Sounds::SpecialZumbleChoco : Sounds::SpecialZumbleCandy);
        const EntryRef trick =
            PlayAnimation(isChocolate ? Animations::Special_ChocoTrick : Animations::Special_Candy, false);
        waitTime = trick->Length() + 0.15f;
        animController->ResetTrack(AnimationTrack::Face);
        PlayAnimation(Animations::Idle, true, Direction::Neutral, true);
        return;
    }
    waitTime = Random::Shared().Float(1, 3);
    PlayAnimation(Animations::Idle, true);
    PlayAnimation(Animations::ComunicationEmotions, true);
}

void Pet::UpdateWaiting() {
    timer += Clock::DeltaTime();
    DropTrashIfDue();
    if (timer >= waitTime) SelectRandomState({AnimalState::Walking});
}

// --- Dizzy

void Pet::EnterDizzy() {
    timer = Random::Shared().Float(0, 1.5f);
    BeginWalk(Random::Shared().Float(0.5f, 1), 1, Animations::WalkDizzyDirectional);
}

void Pet::UpdateDizzy() {
    timer += Clock::DeltaTime();
    if (timer >= 5) SetState(AnimalState::Walking);
}

void Pet::StepDizzy() {
    PushTowardsDestination();
}

// --- The ball

void Pet::UpdateBall() {
    const std::optional<Vector3> ball = Surroundings::BallInPlay();
    const bool isNear = ball && glm::distance(*ball, Position()) < Surroundings::BALL_INTEREST;
    if (InterestedInBall && !isNear) InterestedInBall = false;
    if (!isNear || !IsAtLeisure()) return;
    if (!InterestedInBall) {
        InterestedInBall = true;
        SetState(AnimalState::Walking);
    }
    const float x = Position().x;
    const bool isOtherSide = (ball->x < x) != (destination.x < x);
    destination = OnFloor(*ball);
    if (isOtherSide) FaceWalk(Animations::WalkDirectionalRandom);
}

// --- The jumps of the jelly pet

void Pet::UpdateJellyJumps() {
    const float seconds = Clock::DeltaTime();
    Random& chance = Random::Shared();
    jellyStateTimer += seconds;
    if (!isJellyJumping) {
        if (jellyStateTimer < 8) return;
        jellyDuration = PlayAnimation(Animations::Special_JellyJumping, false, LookDirection())->Length();
        PlaySound(Sounds::DanceJump);
        runForce = moveForce * chance.Float(3, 4);
        isJellyJumping = true;
        jellyTimer = jellyStateTimer = 0;
        return;
    }
    jellyTimer += seconds;
    if (jellyTimer >= 0.5f) runForce = 0.5f;
    if (jellyTimer >= 0.95f) {
        PlaySound(Sounds::DanceJump);
        runForce = moveForce * chance.Float(4, 6);
        jellyTimer = 0;
    }
    if (jellyStateTimer < jellyDuration) return;
    runForce = moveForce * chance.Float(1, 2);
    FaceWalk(Animations::Walk);
    isJellyJumping = false;
}

// --- The body

// Resets the values that toys and scripts may have changed. Setting an unchanged value costs nothing.
void Pet::ResetBody() {
    rigidBody->angularDrag = 0;
    rigidBody->frozenTurn = ALL_AXES;
    sphereCollider->radius = colliderRadius;
    sphereCollider->center = colliderCenter;
    sphereCollider->surface = pMat;
}

void Pet::ToggleGroundedOnFalling(bool on) {
    isEnableGroundedOnFalling = on;
    sphereCollider->trigger = on;
}

// `isGrounded` is otherwise updated only in the next physics step. Before that step, a hungry pet would already begin
// to wait for food, and hang in the air.
void Pet::FallFrom(Vector3 position) {
    SetPosition(position);
    isGrounded = false;
}

void Pet::StepGround() {
    if (isEnableGroundedOnFalling) {
        if (rigidBody->Velocity().y > -0.01f) return void(isGrounded = false);
        ToggleGroundedOnFalling(false);
    }
    uint32_t layers = 0;
    for (const int layer : groundLayers) layers |= LayerBit(layer);
    const float scale = Object()->Scale().x;
    // The test sphere reaches as far down as the pet but is narrower, otherwise a wall beside a falling pet would count
    // as ground.
    const float radius = colliderRadius * scale, slimmer = radius * 0.2f;
    const Vector3 center = Position() + colliderCenter * scale - Vector3(0, slimmer + 0.05f, 0);
    isGrounded = Physics::SphereTouches(center, radius - slimmer, layers);
    rigidBody->drag = isGrounded ? moveDrag : 0;
    // Force and drag are tuned for the slope of the main room. On a steeper floor pets would slide down and never come
    // to rest, so push them uphill.
    constexpr float USUAL_SLOPE = 0.365f;
    const float steeper = Surroundings::FloorHeight(1) - Surroundings::FloorHeight(0) - USUAL_SLOPE;
    if (isGrounded && rigidBody->gravity && steeper > 0)
        rigidBody->AddForce({0, 0, -Physics::GRAVITY.y * rigidBody->mass * steeper});
}
