/*
 * Runs two things side by side: the physics of the balls and the scripted movement of the pet.
 * `EndEquip` wakes the balls; after that, `Wade` must be called in each frame and picks between
 * walking, waiting to jump and flying, according to `play`. The pet's position is computed from
 * `play` rather than by physics. `OnUpdate` puts the balls to sleep again once the pet has gone
 * and they are quiet.
 */
#include "game/world/toys/BallPool.h"

#include "engine/physics/Physics.h"
#include "engine/system/Clock.h"
#include "engine/system/Random.h"
#include "game/core/sound/SoundController.h"
#include "game/pets/BaseAnimalBehaviour.h"

static constexpr float JUMP_DELAY = 0.5f;

// --- The balls

void BallPool::MakeBalls(Vector3 lowest, SceneObject* parent, SceneObject* pit) {
    constexpr int PETS = 0, GROUND = 1, COINS = 2;
    for (const int layer : {PETS, GROUND, COINS}) Physics::IgnoreLayers(BallPitBall::WALL_LAYER, layer);
    Physics::IgnoreLayers(BallPitBall::LAYER, COINS);
    for (int i = 0; i < ballCount; i++) {
        // Ball 10 is in column 2 of row 1, so it starts at x -0.6 and y 0.4 from `lowest`.
        BallPitBall* ball =
            CopyAt(ballTemplate, lowest + Vector3(-1 + 0.2f * float(i % 8), 0.4f * float(i / 8), 0), parent);
        // Random sideways speeds spread the balls, which start in columns.
        ball->rb->SetVelocity({Random::Shared().Float(-2, 2), 0, 0});
        ball->index = i;
        ball->pit = pit;
        ball->shadow->SetParent(parent);
        // Draw every second ball behind the pet, so that the pet seems to stand among the balls.
        if (i % 2) ball->mr->Object()->SetLocalPosition(-ball->mr->Object()->LocalPosition());
        balls.push_back(ball);
    }
}

void BallPool::OnUpdate() {
    ToyBase::OnUpdate();
    if (!areBallsAwake) return;
    const bool isQuiet = !Rider() && std::ranges::all_of(balls, [](const auto& ball) { return ball->IsAtRest(); });
    // A single moving ball or a new rider restarts the count, so the quiet must last 1.5 seconds
    // without a break.
    restTimer = isQuiet ? restTimer + Clock::DeltaTime() : 0;
    if (restTimer > 1.5f) SetBallsAwake(false);
}

void BallPool::SetBallsAwake(bool awake) {
    areBallsAwake = awake;
    restTimer = 0;
    for (const auto& ball : balls) ball->SetAwake(awake);
}

void BallPool::PushBalls() {
    SetBallsAwake(true);
    Random& chance = Random::Shared();
    // The random step leaves out some balls, so the heap doesn't rise as one block. It must be at
    // least 1, or the loop would not end.
    for (size_t i = 0; i < balls.size(); i += chance.Int(1, 3)) {
        if (glm::distance(balls[i]->Object()->Position(), Object()->Position()) >= 1) continue;
        // The upward part is at least 0.5, so balls are never pushed down and the vector to
        // normalize is never zero.
        const Vector3 direction{chance.Float(-1, 1), chance.Float(0.5f, 1), 0};
        balls[i]->rb->AddImpulse(glm::normalize(direction) * (play.isLowJump ? ballForce / 2 : ballForce));
    }
    Rider()->PlaySound(Sounds::AnimalInBallPit, 0.8f, true, true);
}

// --- The pet

void BallPool::EndEquip() {
    ToyBase::EndEquip();
    SetBallsAwake(true);
}

void BallPool::Wade(Vector3 center, Vector2 bounds) {
    // A touch sets `triggerJump`, which stops the walk until `jumpDelay` has run out. The delay
    // counts down only in this state, so after a landing the next high jump comes half a second
    // after the touch or later. A touch in midair is remembered until the pet has landed.
    if (play.midair) {
        Fly();
    } else if (!play.triggerJump) {
        Walk(bounds);
    } else if ((jumpDelay -= Clock::DeltaTime()) <= 0) {
        play.triggerJump = false;
        Jump(false);
    }
    Rider()->SetPosition(center + Vector3(play.walkX * normalWalkDistance, play.midairY, 0));
    Rider()->Object()->SetAngles(Vector3(0));
    equipedTimer += Clock::DeltaTime();
    // Waits for the landing, so that the pet isn't taken out in the middle of a jump.
    if (equipedTimer >= timeInToy && !play.midair) BeginRemove();
}

void BallPool::Walk(Vector2 bounds) {
    if (!std::exchange(play.hasBegun, true)) {
        PlayWalk();
        play.lowJumpDelay = Random::Shared().Float(1, 3);
    }
    if ((play.lowJumpDelay -= Clock::DeltaTime()) <= 0) {
        Jump(true);
        play.lowJumpDelay = Random::Shared().Float(1, 3);
    }
    // `walkX` changes by 1 per second and is scaled only in `Wade`, so a `normalWalkDistance` of
    // 0.8 means 0.8 units per second.
    play.walkX += Clock::DeltaTime() * walkDir;
    // The pet walks on until it reaches the edge of the pool, and then turns around.
    if (walkDir > 0 ? play.walkX < bounds.y : play.walkX > bounds.x) return;
    if (walkDir > 0) play.walkX = bounds.y;
    walkDir = -walkDir;
    // Must follow the change of `walkDir`, from which the animation takes its direction.
    PlayWalk();
    Rider()->PlaySound(Sounds::BallPitWalk, 0.8f, true, true);
}

void BallPool::PlayWalk() {
    Rider()->PlayAnimation(Animations::WalkDirectionalRandom, true, walkDir > 0 ? Direction::Right : Direction::Left);
    Rider()->animController->SetTrackSpeed(AnimationTrack::Body, 1);
}

void BallPool::Jump(bool low) {
    play.midair = true;
    play.isLowJump = low;
    play.velocity = low ? lowJumpVelocity : jumpVelocity;
    Rider()->PlaySound(Sounds::AnimalJump, 2, true, true);
    Rider()->PlaySound(Sounds::BallPitWalk, 0.8f, true, true);
    Rider()->PlayAnimation(Animations::InTheAir, true);
}

void BallPool::Fly() {
    // With velocity 5 and gravity -9.81, the pet rises about 1.27 units and lands after about 1
    // second.
    play.midairY += play.velocity * Clock::DeltaTime();
    play.velocity += gravity * Clock::DeltaTime();
    if (play.midairY > 0) return;
    play.midairY = 0;
    play.midair = false;
    jumpDelay = JUMP_DELAY;
    // `isLowJump` is cleared only after this call, because `PushBalls` reads it to halve the force
    // after a low jump.
    JumpEnded();
    PlayWalk();
    play.isLowJump = false;
}

void BallPool::OnTouch(const TouchRef& touch) {
    ToyBase::OnTouch(touch);
    if (State() != ToyState::Equipped || !Rider()) return;
    if (!play.midair) Rider()->PlayAnimation(Animations::Idle, true);
    play.triggerJump = true;
    // The stay is counted from the last touch, so each touch grants the full `timeInToy` again.
    equipedTimer = 0;
}

void BallPool::BeginRemove() {
    ToyBase::BeginRemove();
    // The next pet starts in the middle, on the ground and without a pending jump. `walkDir` isn't
    // part of `play` and keeps its last value.
    play = {};
    jumpDelay = JUMP_DELAY;
}
