// The common part of the ball pit and the slide's pool: a heap of balls and a pet that walks back and forth in it, hops
// from time to time, and jumps high when it is touched. Every touch restarts its time.
//
// When the pool is empty and the balls have come to rest, they sleep.
#pragma once

#include "game/world/toys/BallPitBall.h"
#include "game/world/toys/ToyBase.h"

class BallPool : public ToyBase {
public:
    Needed<BallPitBall> ballTemplate;
    int ballCount = 24;
    float ballForce = 2;  // force on the balls when the pet lands
    float jumpVelocity = 5, lowJumpVelocity = 4, gravity = -9.81f;
    float normalWalkDistance = 0.8f;  // in units per second
    AUTHORED(ToyBase, ballTemplate, ballCount, ballForce, jumpVelocity, lowJumpVelocity, gravity, normalWalkDistance)

    const std::vector<Ref<BallPitBall>>& Balls() const { return balls; }

    void OnTouch(const TouchRef& touch) override;
    void BeginRemove() override;

protected:
    void OnUpdate() override;
    void EndEquip() override;

    // Creates the balls in rows of eight, from `lowest` upwards.
    void MakeBalls(Vector3 lowest, SceneObject* parent, SceneObject* pit);
    void PushBalls();
    // Called once per frame. `bounds` limits how far the pet walks to the left and right of `center`, in seconds of
    // walking.
    void Wade(Vector3 center, Vector2 bounds);

private:
    void Fly();
    void Jump(bool low);
    void Walk(Vector2 bounds);
    void PlayWalk();
    void SetBallsAwake(bool awake);

    // Reset for each ride.
    struct Play {
        float walkX = 0;
        bool hasBegun = false, triggerJump = false, midair = false, isLowJump = false;
        float midairY = 0, velocity = 0, lowJumpDelay = 0;
    } play;
    float walkDir = 1, jumpDelay = 0;

    std::vector<Ref<BallPitBall>> balls;
    bool areBallsAwake = true;
    float restTimer = 0;
};
