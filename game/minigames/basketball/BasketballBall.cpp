/*
 * Drives a ball through its states: it rolls to its target, is shot from the cannon, and then
 * either scores or misses. A scoring ball drops through the net and rolls to the target again; a
 * missed one bounces for a while, rolls off to the right and waits beyond the left edge. While
 * rolling, the ball is kinematic and moved by `Roll`; in flight, physics moves it and the
 * collision callbacks change its state. Events tell the game about each step.
 */
#include "game/minigames/basketball/BasketballBall.h"

#include "engine/scene/Maths.h"
#include "engine/system/Clock.h"
#include "game/core/sound/SoundController.h"

namespace Basketball {

// Collisions are told apart by these names, so the objects in the scene must bear exactly the same
// ones.
static constexpr std::string_view GROUND_NAME = "Ground", BOARD_NAME = "board", RIM_NAME = "rim",
                                  BASKET_LARGE_NAME = "basketLarge", REWARD_NAME = "reward", CANNON_NAME = "Cannon";
static constexpr float FLOOR_Z = -0.019f, FLIGHT_Z = -0.1f;
static constexpr float ROLLING_SPEED = 8, DEGREES_PER_STEP = 10;

// This function is also called when the window's size changes, so it must not move a ball that is in the air.
void BasketballBall::InitOffSreenPosition(int index, float halfWidth) {
    const Vector3 place = Object()->Position();
    // Waiting balls queue up 1.8 apart beyond the left edge. With a half width of 9, the ball with
    // index 2 waits at x = -13.6.
    screenLeftPos = {-1 - halfWidth - 1.8f * float(index), screenYPos, place.z};
    screenRightPos = {halfWidth + 2, screenYPos, place.z};
    // The right edge has moved, so a ball on its way out starts rolling again from where it is.
    if (state == PetState::MoveOffScreen) BeginRolling(place, screenRightPos, PetState::MoveOffScreen);
    if (state == PetState::Removed || state == PetState::Init) Object()->SetPosition(screenLeftPos);
    if (state == PetState::Init) state = PetState::Ready;
}

void BasketballBall::OnFixedUpdate() {
    switch (state) {
        case PetState::MoveToTarget:
            if (!Roll()) return;
            rb->SetKinematic(false);
            state = PetState::Ready;
            return;
        case PetState::InAir:
            if (IsDown()) RemoveFromStage();
            return;
        case PetState::RemoveFromScreen:
            // `HasBouncedEnough` must come first, since it also advances the timer. After
            // `IsDown`, the time would stand still whenever the ball is off the ground.
            if (HasBouncedEnough() && IsDown()) MoveFromScreen();
            return;
        case PetState::AddToRow:
            return FallThroughNet();
        case PetState::MoveOffScreen:
            if (!Roll()) return;
            Object()->SetPosition(screenLeftPos);
            state = PetState::Removed;
            return;
        default:
            return;
    }
}

// --- Rolling

void BasketballBall::GoToTarget() {
    const Vector3 spot = target->Position();
    // Height and depth jump to the floor at once; only x keeps its value, so the ball doesn't roll
    // through the air.
    BeginRolling({Object()->Position().x, spot.y, FLOOR_Z}, spot, PetState::MoveToTarget);
}

void BasketballBall::MoveFromScreen() {
    const Vector3 place = Object()->Position();
    BeginRolling({place.x, target->Position().y, place.z}, screenRightPos, PetState::MoveOffScreen);
    OnMoveFromScreen();
}

void BasketballBall::BeginRolling(Vector3 from, Vector3 to, BasketballAnimalState rolling) {
    rb->SetKinematic(true);
    myCollider->surface = animal;
    Object()->SetAngles(Vector3(0));
    startPos = from;
    destination = to;
    // Only the horizontal distance counts: 12 units take 1.5 seconds.
    moveTime = std::abs(to.x - from.x) / ROLLING_SPEED;
    moveTimer = 0;
    state = rolling;
}

// Rolls the ball one step towards `destination`. Returns true when the ball is there.
bool BasketballBall::Roll() {
    moveTimer += Clock::DeltaTime();
    // Checked before the division below, so a ball that is already at its destination, with a
    // `moveTime` of 0, arrives at once.
    const bool isThere = moveTimer >= moveTime;
    Object()->SetPosition(isThere ? destination : Maths::Lerp(startPos, destination, moveTimer / moveTime));
    // The turn is a fixed angle per call and doesn't depend on the rolling speed.
    const float turn = Heading() == Direction::Right ? -DEGREES_PER_STEP : DEGREES_PER_STEP;
    Object()->SetLocalTurn(Object()->LocalAngles().z + turn);
    return isThere;
}

// --- Flying

void BasketballBall::SetCannonMode() {
    rb->SetKinematic(true);
    // The ball keeps this surface during the flight, until `BeginRolling` sets the other one
    // again.
    myCollider->surface = ball;
    shadow->Hide();
}

void BasketballBall::ShootFromCannon(Vector3 velocity) {
    Object()->SetAngles(Vector3(0));
    spawnPoofParticles = true;
    isClearShot = false;
    // Rolling and bouncing share this timer. It stands still in the air, so the bouncing time
    // counts from the hit or miss, not from the shot.
    moveTimer = 0;
    // Raised before the state changes, so listeners don't see this ball in the air yet.
    OnNextBallMount(*this);
    state = PetState::InAir;
    rb->SetKinematic(false);
    rb->SetVelocity(velocity);
}

void BasketballBall::RemoveFromStage() {
    state = PetState::RemoveFromScreen;
    OnRemoveFromStage(*this);
}

bool BasketballBall::HasBouncedEnough() {
    moveTimer += Clock::DeltaTime();
    return moveTimer > FALLING_SEQUENCE_DURATION;
}

// The game only continues after `OnLevelIncrease`, so raise this event even if the ball gets stuck on its way down.
void BasketballBall::FallThroughNet() {
    const bool isOver = HasBouncedEnough();
    // Clearing the flag here raises the event once per hit, although this runs in every step until
    // the time is over.
    if ((IsDown() || isOver) && std::exchange(isRewardTaken, false)) OnLevelIncrease();
    if (isOver) GoToTarget();
}

// --- Collisions

void BasketballBall::OnContactBegin(const Contact& contact) {
    const std::string& name = contact.other.Object()->Name();
    if (state == PetState::InAir && name == BOARD_NAME) SoundController::PlaySound(Sounds::WoodBoardhit, {.x = 0});
    if (state == PetState::InAir && name == RIM_NAME) {
        SoundController::PlaySound(Sounds::BasketballHitRim, {.x = 0});
        if (MovingBody* rim = contact.other.Holder()) rim->AddExplosion(500, Object()->Position(), 5);
    }
    // A rolling or waiting ball touches things silently. A hit on the board or rim in flight plays
    // this sound as well as its own.
    if (state == PetState::InAir || state == PetState::RemoveFromScreen || state == PetState::AddToRow)
        SoundController::PlaySound(Sounds::BallHit, {.x = 0});
    if (name == GROUND_NAME) TouchGround();
}

void BasketballBall::TouchGround() {
    Object()->SetZ(FLOOR_Z);
    shadow->Show();
    // Only the first touch of the ground after a shot makes the drop sound and the particles;
    // later bounces end here.
    if (!std::exchange(spawnPoofParticles, false)) return;
    SoundController::PlaySound(Sounds::AnimalDrop, {.x = Object()->Position().x});
    poofFX->CopyAt(Object()->Position() + Vector3(0, -1, -1));
}

void BasketballBall::OnTriggerEnter(const Contact& contact) {
    const SceneObject& met = *contact.other.Object();
    if (met.Name() == BASKET_LARGE_NAME) isClearShot = true;
    // The reward only counts if the ball has entered `basketLarge` since the shot. Changing the
    // state below also prevents a second hit with the same shot.
    if (met.Name() != REWARD_NAME || state != PetState::InAir || !isClearShot) return;
    state = PetState::AddToRow;
    isRewardTaken = true;
    OnClearShot(met.Position());
}

void BasketballBall::OnTriggerLeave(const Contact& contact) {
    // Moves the ball to its flight depth only once it is out of the cannon. `TouchGround` puts it
    // back to the floor's depth.
    if (state == PetState::InAir && contact.other.Object()->Name() == CANNON_NAME) Object()->SetZ(FLIGHT_Z);
}

}  // namespace Basketball
