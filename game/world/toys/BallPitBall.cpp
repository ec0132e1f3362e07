/*
 * Keeps balls near their pit and lets noise push them around. Astray balls are dropped back in
 * from above, either after a time outside or as soon as they leave their area.
 */
#include "game/world/toys/BallPitBall.h"

#include "engine/scene/Maths.h"
#include "engine/system/Clock.h"
#include "game/core/utility/RandomHelper.h"
#include "game/world/RoomGround.h"

// The index shifts the time, so balls with different indices feel different gusts at the same
// moment.
static float Gust(int index) {
    const float time = float(Clock::Time()) + float(index);
    return Maths::Noise(time, time);
}

void BallPitBall::OnCreate() {
    if (!mats.empty()) mr->SetPicture(RandomHelper::GetRandom(mats));
    timeOffset = Random::Shared().Float(-0.2f, 0.2f);
}

void BallPitBall::SetAwake(bool awake) {
    SetOn(awake);
    rb->SetKinematic(!awake);
    rb->collides = awake;
    shadow->Get<Shadow>()->SetOn(awake);
}

void BallPitBall::OnFixedUpdate() {
    if (!returnAutomatically) return;
    if (!IsAstray()) {
        const bool isOnTop = Object()->Position().y > pit->Position().y + 0.5f;
        if (isOnTop) rb->AddForce({(Gust(0) - 0.5f) * 10, 0, 0});  // prevents the balls from forming a tower
        return;
    }
    // The timer runs only while the ball is astray, but isn't reset when it rolls back by itself:
    // after 2 seconds outside, a later stay of 1 second is enough at first.
    returnTimer -= Clock::DeltaTime();
    if (returnTimer > 0) return;
    returnTimer = 3 + timeOffset;
    ReturnToPit();
}

void BallPitBall::OnTriggerLeave(const Contact& contact) {
    if (IsOn() && contact.other.Object() == area) ReturnToPit();
}

void BallPitBall::ReturnToPit() {
    Object()->SetPosition(pit->Position() + Vector3(Random::Shared().Float(-0.5f, 0.5f), 2, 0));
    // Without this, the ball would keep its old speed and could fly straight out again.
    rb->SetVelocity(Vector3(0));
}

void TurbulenceArea::OnTriggerStay(const Contact& contact) {
    const auto* ball = isActive ? contact.other.Object()->Get<BallPitBall>() : nullptr;
    if (!ball) return;
    const float gust = Gust(ball->index);
    // Subtracting `xForceCof` lets the wind blow both ways: with `force.x` 10 and a coefficient of
    // 0.5, a gust of 0.8 pushes with 6 and one of 0.2 with -6.
    ball->rb->AddForce({2 * force.x * (gust - xForceCof), std::max(minYForce, force.y * gust / yForceCof), 0});
}
