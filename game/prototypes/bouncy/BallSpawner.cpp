/*
 * Drops balls from a dispenser that moves to and fro between two bounds. `BeginSpawn` starts both
 * the movement and the `Releasing` sequence, which calls `SpawnBall` at equal intervals. A ball
 * grows while it hangs at the pivot, and falls after two seconds or when the next one comes,
 * whichever is first. A ball that reaches the floor raises `OnFail`, which the spawner passes on
 * as `OnBallDestroy`.
 */
#include "game/prototypes/bouncy/BallSpawner.h"

#include "engine/physics/Body.h"
#include "engine/scene/Maths.h"
#include "engine/scene/Tween.h"
#include "engine/system/Clock.h"
#include "engine/ui/Touches.h"
#include "game/core/motion/ParticlesPlayer.h"
#include "game/core/sound/SoundController.h"

namespace Zumbles_temp {

void BouncyBall::OnCreate() {
    Object()->SetLocalScale(0);
    Tween::Scale(Object(), 1, 0.5f, {.ease = Ease::InBack});
    CallLater(2, [this] { Drop(); });
}

void BouncyBall::Drop() {
    // Both the ball's own timer and the spawner call this, so the second call must do nothing,
    // else the ball would get a second body.
    if (std::exchange(isFalling, true)) return;
    // A ball dropped in its first half second is still growing, so the growth is ended and the
    // full size set.
    Tween::Cancel(Object());
    Object()->SetLocalScale(1);
    // Without a parent, the ball no longer follows the dispenser and falls straight down.
    Object()->SetParent(nullptr);
    Body* body = Object()->Add<Body>();
    body->blended = body->fast = true;
    SoundController::PlaySound(Sounds::Pop);
}

void BouncyBall::OnTriggerEnter(const Contact& contact) {
    const int layer = contact.other.Object()->Layer();
    // The flag is only touched when the layer matches, so other contacts don't use it up. After
    // the first match, a ball can't raise `OnFail` any more.
    if ((layer != destroyLayer && layer != animalLayer) || std::exchange(hasReachedDestination, true)) return;
    layer == destroyLayer ? OnFail() : ParticlesPlayer::PlayParticlesSimple(destroyParticles, Object()->Position());
    Object()->Destroy();
}

void BallSpawner::BeginSpawn() {
    task = Start(Releasing());
    isMoving = true;
    movingDir = Random::Shared().Chance(0.5f) ? Direction::Left : Direction::Right;
}

// A ball that still hangs at the pivot is left alone, and its own timer drops it.
void BallSpawner::StopSpawn() {
    task.Stop();
    isMoving = false;
}

Sequence BallSpawner::Releasing() {
    // With the defaults, 50 s / 20 balls gives a ball every 2.5 s, the first one after 2.5 s.
    const float spacing = levelLengthSeconds / float(spawnCount);
    for (float elapsed = 0, timer = 0; elapsed < levelLengthSeconds;) {
        co_await NextFrame();
        elapsed += Clock::DeltaTime();
        if ((timer += Clock::DeltaTime()) < spacing) continue;
        timer -= spacing;  // not reset to 0, else there would be fewer balls at a low frame rate
        SpawnBall();
    }
}

void BallSpawner::SpawnBall() {
    DropSpawnedBall();
    spawnedBall = Copy(targetBall, ballSpawnPivot);
    // Listeners add themselves to the spawner once, not to every ball.
    spawnedBall->OnFail.Add(this, [this] { OnBallDestroy(); });
}

void BallSpawner::DropSpawnedBall() {
    if (spawnedBall) spawnedBall->Drop();
    spawnedBall = nullptr;
}

void BallSpawner::OnUpdate() {
    if (!isMoving) return;
    const bool toTheLeft = movingDir == Direction::Left;
    const float bound = (toTheLeft ? leftBounds : RightBounds)->Position().x;
    Object()->SetX(Maths::MoveTowards(Object()->Position().x, bound, moveVelocity * Clock::DeltaTime()));
    // The dispenser turns round within 0.01 of the bound, since floats may not meet exactly.
    if (std::abs(Object()->Position().x - bound) <= 0.01f) movingDir = toTheLeft ? Direction::Right : Direction::Left;
    if (spawnOnMouseClick && Touches::PointerPressed()) SpawnBall();
}

}  // namespace Zumbles_temp
