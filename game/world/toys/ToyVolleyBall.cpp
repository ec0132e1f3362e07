/*
 * Runs a rally in which two pets hop in turn and send a ball back and forth. While both seats are
 * taken, OnUpdate alternates between Hop, which moves one pet and lets it hit the ball, and Land,
 * which passes the turn to the other pet. The end of a rally is only a flag: each seat sees it in
 * its own update and lets its pet go. Once a seat is free, the ball finishes its fall and Settle
 * resets the state for the next rally.
 */
#include "game/world/toys/ToyVolleyBall.h"

#include "engine/system/Clock.h"
#include "game/core/sound/SoundController.h"
#include "game/core/utility/MathHelper.h"
#include "game/pets/BaseAnimalBehaviour.h"

static constexpr float HIT_AFTER = 0.08f, LANDS_AFTER = 0.9f;  // seconds from the start of a pet's hop

static void PlayLeap(const ToyVolleyBallSeat& seat) {
    for (const Animations animation : {Animations::ClickEmotions, Animations::InTheAir})
        seat.Rider()->PlayAnimation(animation, true, seat.Facing());
}

void ToyVolleyBall::OnCreate() {
    restingHeight = ball->LocalPosition().y;
    AllowForceUnequipped(true);
}

// Sets whether the player can end a pet's game with a swipe. This isn't allowed while two pets are playing.
void ToyVolleyBall::AllowForceUnequipped(bool allow) {
    for (const auto& seat : seats) seat->forceRemoveAllowed = allow;
}

Vector3 ToyVolleyBall::Above(int which, float height) const {
    return {Vector2(SeatOn(which).toySnapPosition->Position()) + Vector2(0, height), ball->Position().z};
}

void ToyVolleyBall::OnUpdate() {
    if (!IsFull()) {
        if (isOver) ball->LocalPosition().y > restingHeight ? MoveBall() : Settle();
        return;
    }
    AllowForceUnequipped(false);
    jumpTimer >= LANDS_AFTER ? Land() : Hop();
    if (startVolleyBall) MoveBall();
}

void ToyVolleyBall::Hop() {
    const ToyVolleyBallSeat& hitter = SeatOn(side);
    // Only the first hop of a rally starts its animation here. For later hops, Land has already
    // done so.
    if (!startVolleyBall && jumpTimer == 0) PlayLeap(hitter);
    jumpTimer += Clock::DeltaTime();
    const float height = MathHelper::ParabolaHelper(jumpTimer, jumpHeight);
    hitter.Rider()->SetPosition(hitter.toySnapPosition->Position() + Vector3(0, height, 0));
    // Until the first hit, the ball rises with the pet that serves.
    if (!startVolleyBall) ball->SetPosition(Above(side, 1 + height));
    // The pet hits once per hop, in the first frame at or after HIT_AFTER. Land clears isSwitched
    // for the next hop.
    if (jumpTimer < HIT_AFTER || isSwitched) return;
    isSwitched = startVolleyBall = true;
    ballSide = -side;
    ballTimer = 0;
    SoundController::PlaySound(Sounds::BallHit, {.volume = 2, .x = ball->Position().x});
}

void ToyVolleyBall::Land() {
    const ToyVolleyBallSeat& hitter = SeatOn(side);
    hitter.Rider()->SetPosition(hitter.toySnapPosition->Position());
    for (const Animations animation : {Animations::Neutral, Animations::Idle})
        hitter.Rider()->PlayAnimation(animation, true, hitter.Facing());
    side = -side;
    PlayLeap(SeatOn(side));
    jumpTimer = 0;
    isSwitched = false;
    // Landings are counted: with a jumpCount of 6, the sixth one since the start or the last tap
    // ends the rally.
    if (++jumpCounter >= jumpCount) EndRally();
}

// Moves the ball along its arc, which ends on the ground if no pet hits the ball.
void ToyVolleyBall::MoveBall() {
    ballTimer += Clock::DeltaTime();
    const float height = jumpHeight + offset;
    ball->SetPosition(MathHelper::Parabola(Above(-ballSide, height), Above(ballSide, height), ballHeight, ballTimer));
    // The ball makes one full turn per second, in opposite directions for the two sides.
    ball->SetLocalTurn(-360 * float(ballSide) * ballTimer);
}

// Puts the ball to rest on the ground. The pet next to the ball will start the next rally.
void ToyVolleyBall::Settle() {
    const Vector3 position = ball->LocalPosition();
    ball->SetLocalPosition({position.x, restingHeight, position.z});
    ball->SetLocalTurn(0);
    // The sign of the ball's local x picks the side, so -2 gives the left pet and 0 the right one.
    side = position.x < 0 ? -1 : 1;
    isOver = isSwitched = startVolleyBall = false;
    jumpTimer = 0;
    jumpCounter = 0;
    AllowForceUnequipped(true);
}

void ToyVolleyBall::OnTouch(const TouchRef& touch) {
    // A rally that has ended can't be prolonged, since the seats are already letting their pets
    // go.
    if (isOver) return;
    jumpCounter = 0;
    for (const auto& seat : seats) seat->Prolong(touch);
}

// --- A seat

void ToyVolleyBallSeat::EndEquip() {
    Rider()->sphereCollider->SetOn(false);
    SeatForTwo::EndEquip();
    Rider()->PlayAnimation(Animations::Idle, true, Facing());
}

void ToyVolleyBallSeat::EquippedUpdate() {
    // While both pets play, the base update is skipped: ToyVolleyBall places the riders and
    // decides when the ride ends.
    if (volleyBall->IsOver())
        BeginRemove();
    else if (!volleyBall->IsFull())
        SeatForTwo::EquippedUpdate();
}

void ToyVolleyBallSeat::BeginRemove() {
    // When one seated pet leaves, the rally ends for both, because the other seat then finds
    // IsOver true. A pet that isn't seated yet doesn't end it.
    if (State() == ToyState::Equipped) volleyBall->EndRally();
    SeatForTwo::BeginRemove();
}

void ToyVolleyBallSeat::EndRemove() {
    if (State() == ToyState::Equipped) volleyBall->EndRally();
    SeatForTwo::EndRemove();
}
