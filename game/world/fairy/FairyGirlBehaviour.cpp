/*
 * Controls the fairy girl as a state machine. `ChangeState` ends the old state, sets up physics,
 * collider and dragging for the new one, and then starts its animation. The next change comes from
 * `OnUpdate`, from a delayed call, from the end of a clip, or from outside, for example from
 * `CharacterInteractionManager`. Two fields link the states: `destPos` is the place she is heading
 * for or resting at, and `NextStateOnTargetReach` is the state she takes on arrival. Code that
 * starts a state ending in `IdleOnGround` must set `destPos` first, because that state puts her
 * there.
 */
#include "game/world/fairy/FairyGirlBehaviour.h"

#include "engine/system/Clock.h"
#include "engine/system/Random.h"
#include "game/core/motion/ParticlesPlayer.h"
#include "game/core/sound/SoundController.h"
#include "game/world/BaseRoomController.h"
#include "game/world/CameraMovement.h"
#include "game/world/RoomRestrictions.h"
#include "game/world/fairy/FairyGirlHome.h"

static constexpr float IDLE_MIN_TIMER = 1, IDLE_MAX_TIMER = 5, GREETING_TIME = 2;
static constexpr float MAX_THROW_SPEED = 12, WALK_PUSH = 50, GROUND_DRAG = 25;

// --- Start, loading and saving

void FairyGirlBehaviour::OnCreate() {
    DraggableObject::OnCreate();
    initScale = Object()->LocalScale();
    // `IdleOnGround` puts her at `destPos`, so it starts with the place where she already is.
    destPos = Position();
}

// In OnCreate, the fairy girl's particles would appear in the wrong place, because she is moved afterwards.
void FairyGirlBehaviour::OnStart() {
    if (selfInit) Initialize(true);
    ParticlesPlayer::PlayParticlesSimple(spawnParticles, detectionPivot->Position());
}

void FairyGirlBehaviour::ShowWhereSheIs() {
    ParticlesPlayer::PlayParticlesSimple(spawnParticles, detectionPivot->Position());
    wasSeen = false;  // makes her wave, as if she had just become visible
}

void FairyGirlBehaviour::LoadData() {
    constexpr float BEYOND_ANY_ROOM = 1000;  // limit for saved positions, which may be damaged
    const FairyGirlSaveData saved = FairyGirlSave::Load();
    // `destPos` is set before the state changes, because a saved `IdleOnGround` moves her to it at
    // once.
    destPos = glm::clamp(saved.position, -BEYOND_ANY_ROOM, BEYOND_ANY_ROOM);
    SetPosition(destPos);
    ChangeState(saved.state);
}

// Moves the fairy inside the room's walls. Her saved position may be from another room, or from a time when this room
// was wider.
void FairyGirlBehaviour::OnRoomReady() {
    // Only in these two states does she rest at a place of her own. At home, for example,
    // `OnUpdate` places her at the home's pivot.
    if (!IsIn({State::IdleInAir, State::IdleOnGround})) return;
    destPos = InsideRoom(Position());
    const float floor = RoomRestrictions::GetYFromZ(destPos.z);
    // On the ground she stands exactly on the floor; in the air the floor is only the lower limit.
    // With a floor at -2, a flying height of 1 stays, and -3 becomes -2.
    destPos.y = IsOnTheGround() ? floor : std::max(destPos.y, floor);
    SetPosition(destPos);
}

void FairyGirlBehaviour::OnPause(bool paused) {
    if (paused) SaveData();
}

// --- States

void FairyGirlBehaviour::ChangeState(State state) {
    using enum FairyGirlState;
    // Runs before the physics settings change, so that it can still limit the speed of a throw
    // while the body is moved by physics.
    OnStateEnd(currentState);
    currentState = state;
    // The planned arrival state survives only while she travels. Being picked up, for example,
    // cancels a visit to a pet. Callers must therefore set the field after a change to any other
    // state.
    if (!IsIn({TakingOff, Flying, Walking})) NextStateOnTargetReach = IdleInAir;
    // Needs the line above to have run: an old plan to go home would otherwise keep her home
    // reserved. She keeps it while she is there or on her way to it.
    if (!IsIn({IdleAtHome, GreetingPlayer}) && NextStateOnTargetReach != IdleAtHome) LeaveHome();
    // Only in these states do forces and velocities move her; in the others, her position is set
    // directly.
    rb->SetKinematic(!IsIn({Dragging, Flying, Walking, InertiaSlowingDown}));
    fairyCollider->SetOn(state != Dragging);
    scaleByZ->SetOn(!IsIn({EquippingToy, InToy}));
    draggingEnabled = state != Eating;
    // Must stay last. The start of a state can change the state again, for example when the first
    // step of an interaction releases her, and lines after it would then apply settings of the
    // wrong state.
    OnStateBegin(state);
}

void FairyGirlBehaviour::OnStateBegin(State state) {
    using enum FairyGirlAnimName;
    using Bundle = FairyGirlAnimationBundleName;
    switch (state) {
        case State::IdleInAir:
            // `OnUpdate` counts this down, so she rests for 1 to 5 seconds before she moves on.
            timer = Random::Shared().Float(IDLE_MIN_TIMER, IDLE_MAX_TIMER);
            return animationsData->PlayRandomInBundle(Bundle::IdlesInAir, true);
        case State::IdleOnGround:
            timer = Random::Shared().Float(IDLE_MIN_TIMER, IDLE_MAX_TIMER);
            SetPosition(destPos);
            return Loop(Idle_Standing);
        case State::Dragging:
            SoundController::PlaySound(Sounds::FairyGirlBeginDrag, {.x = Position().x});
            return animationsData->PlayRandomInBundle(Bundle::Dragging, true);
        case State::InPod:
            return Loop(Idle_Standing);
        case State::TakingOff:
            return PlayThenChange(Facing(Movement_TakeOffRight, Movement_TakeOffLeft), State::Flying);
        case State::Flying:
            return Loop(Facing(Movement_FlyRight, Movement_FlyLeft));
        case State::Landing:
            return PlayThenChange(Facing(Movement_LandRight, Movement_LandLeft), State::IdleOnGround);
        case State::Walking:
            timer = 0;
            // The height is removed, so she is pushed only along the floor. The direction (3, 2,
            // 4) becomes (3, 0, 4) with length 5, and the force is (30, 0, 40). A zero vector is
            // skipped, because normalizing it would divide by zero.
            if (const Vector3 direction = (destPos - Position()) * Vector3(1, 0, 1); direction != Vector3(0))
                rb->AddForce(glm::normalize(direction) * WALK_PUSH);
            return Loop(Facing(Movement_WalkRight, Movement_WalkLeft));
        case State::GreetingPlayer:
            CameraMovement::FollowObject(Object(), 1.25f, 1, 0.13f, true);
            greeting = CallLater(GREETING_TIME, [this] { ChangeState(State::IdleAtHome); });
            return Loop(Idle_SittingWave);
        case State::IdleAtHome:
            SaveData();
            return Loop(Idle_SittingWave);
        case State::Dancing:
            return PlayNextDance();
        case State::WaitingForAnimal:
            return animationsData->PlayRandomInBundle(Bundle::IdlesOnGround, true);
        case State::InteractWithUnicorn:
            // The event is emptied before its handlers run, so each handler is called for one
            // interaction only.
            return std::exchange(OnBeginInteracting, {})();
        case State::EquippingToy:
        case State::InToy:
        case State::Eating:
        case State::InertiaSlowingDown:
            return;
    }
}

void FairyGirlBehaviour::OnStateEnd(State state) {
    switch (state) {
        case State::Dragging:
            isDragging = false;
            // The room may already have another dragged object, which must stay registered.
            if (BaseRoomController::GetDraggingObject() == Object()) BaseRoomController::RemoveDraggingObject();
            // Limits the speed of a throw but keeps its direction: a velocity of (9, 12, 0) has
            // length 15 and becomes (7.2, 9.6, 0).
            if (const float speed = glm::length(rb->Velocity()); speed > MAX_THROW_SPEED)
                rb->SetVelocity(rb->Velocity() * MAX_THROW_SPEED / speed);
            return;
        case State::InPod:
            return LeavePod();
        case State::InToy:
            activeToy = nullptr;
            return;
        case State::Flying:
        case State::Walking:
            return rb->SetVelocity(Vector3(0));
        case State::GreetingPlayer:
            // If she is picked up while greeting, the delayed call would otherwise send her back
            // to `IdleAtHome`.
            greeting.Stop();
            return CameraMovement::StopFollowingObject(1);
        case State::Dancing:
            // Cleared before the call, so the callback runs once, even if it changes her state
            // itself.
            if (const auto done = std::exchange(OnDancingStateEnd, nullptr)) done();
            return;
        default:
            return;
    }
}

void FairyGirlBehaviour::OnUpdate() {
    using enum FairyGirlState;
    if (IsIn({IdleInAir, IdleOnGround})) {
        if ((timer -= Clock::DeltaTime()) <= 0) GoToRandomDestination();
    } else if (IsIn({TakingOff, Flying, Walking})) {
        UpdateMovement();
    } else if (currentState == InertiaSlowingDown) {
        UpdateCoasting();
    } else if (IsIn({IdleAtHome, GreetingPlayer})) {
        // Repeated in every frame, so that she stays on the pivot if her home moves.
        if (currentHome) SetPosition(currentHome->fairySpawnPivot->Position());
        WaveWhenSeen();
    } else if (isDragging) {
        // Follow only the finger that holds her, since other fingers may be touching something else.
        vemraTouch && !vemraTouch->HasEnded() ? HandleDragging(vemraTouch->screenPos) : EndDragging();
    }
    // Updated last, because `WaveWhenSeen` compares the visibility in this frame with that in the
    // previous one.
    wasSeen = animationsData->IsVisible();
}

void FairyGirlBehaviour::OnFixedUpdate() {
    rb->drag = IsOnTheGround() ? GROUND_DRAG : 0;
    lastZ = Position().z;
}

// --- Animations

void FairyGirlBehaviour::PlayThenChange(FairyGirlAnimName name, State next) {
    // Remembers the state in which the clip started. If she is picked up while landing, the end of
    // the landing clip doesn't put her on the ground.
    animationsData->PlayAnimation(name, 0, [this, state = currentState, next] {
        if (currentState == state) ChangeState(next);
    });
}

FairyGirlAnimName FairyGirlBehaviour::Facing(FairyGirlAnimName right, FairyGirlAnimName left) const {
    return lookDirection == Direction::Right ? right : left;
}

void FairyGirlBehaviour::WaveWhenSeen() {
    // Waves once when she comes into view. Entering `IdleAtHome` again afterwards returns her to
    // the looping animation.
    if (!wasSeen && animationsData->IsVisible())
        PlayThenChange(FairyGirlAnimName::Idle_SittingWavingHand, State::IdleAtHome);
}

// --- What her state allows

bool FairyGirlBehaviour::IsOnGround(State state) {
    using enum FairyGirlState;
    return state == IdleOnGround || state == Dancing || state == Walking || state == InteractWithUnicorn;
}

// She counts as busy even on her way to a pet, since the planned arrival state is checked too.
bool FairyGirlBehaviour::IsBusy() const {
    const auto isForPet = [](State state) {
        return state == State::InteractWithUnicorn || state == State::WaitingForAnimal;
    };
    return isForPet(currentState) || isForPet(NextStateOnTargetReach);
}

bool FairyGirlBehaviour::CanDance() const {
    return !IsBusy() && IsIn({State::IdleInAir, State::IdleOnGround, State::Flying, State::Walking});
}
bool FairyGirlBehaviour::CanEat() const {
    return CanDance() || (!IsBusy() && IsIn({State::TakingOff, State::Landing}));
}
bool FairyGirlBehaviour::CanInteractWithChar() const {
    // A held fairy girl may interact too, but only where she can land, because the scene takes
    // place on the ground.
    return (CanEat() || currentState == State::Dragging) && CanLandOnPosition(Position());
}

// --- Eating, dancing, playing

void FairyGirlBehaviour::Eat(FoodType food) {
    using enum FairyGirlAnimName;
    // One row for each kind of food: her animation while she stands, and while she flies.
    constexpr FairyGirlAnimName MEALS[][2] = {
        {Interactions_StandingEatDefault, Interactions_FlyingEatDefault},
        {Interactions_StandingEatHumanCookie, Interactions_FlyingEatHumanCookie},
        {Interactions_StandingEatStarCookie, Interactions_FlyingEatStarCookie},
    };
    if (IsBusy()) return;
    // Read before the change of state, because `Eating` is not one of the states in `IsOnGround`.
    const bool stands = IsOnTheGround();
    // Without this, a meal during a flight or a walk would end with a jump to the old destination
    // if she eats standing.
    destPos = Position();
    ChangeState(State::Eating);
    PlayThenChange(MEALS[int(food)][stands ? 0 : 1], stands ? State::IdleOnGround : State::IdleInAir);
}

void FairyGirlBehaviour::StartDancing() {
    if (IsBusy()) return;
    destPos = Position();
    ChangeState(State::Dancing);
}

// Does nothing if she isn't dancing any more, for example because the player has carried her away.
void FairyGirlBehaviour::StopDancing() {
    if (IsDancing()) ChangeState(State::IdleOnGround);
}

void FairyGirlBehaviour::PlayNextDance() {
    // Each dance starts the next one when it ends. The check breaks this chain once she has left
    // the state.
    if (IsDancing())
        animationsData->PlayNextInBundle(FairyGirlAnimationBundleName::Dances, false, [this] { PlayNextDance(); });
}

void FairyGirlBehaviour::EndInteractionWithUnicorn() {
    // If the player has already taken her away, her new state is left alone.
    if (currentState == State::InteractWithUnicorn) GoToRandomDestination();
}
