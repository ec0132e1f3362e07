// Base class of the ball pit and of the slide with a pool: a heap of balls in which a pet walks back and forth. The pet
// hops from time to time, and jumps high when it is touched. Every touch restarts the time of the ride.
//
// When no pet is in the pool and the balls have come to rest, their physics are switched off.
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

    // Creates the balls in rows of eight, one row above the other, starting at `lowest`.
    void MakeBalls(Vector3 lowest, SceneObject* parent, SceneObject* pit);
    void PushBalls();
    // Moves the pet through the balls; called once per frame. `bounds` limits how far the pet walks to the left (x) and
    // right (y) of `center`, measured in seconds of walking.
    void Wade(Vector3 center, Vector2 bounds);

private:
    void Fly();
    void Jump(bool low);
    void Walk(Vector2 bounds);
    void PlayWalk();
    void SetBallsAwake(bool awake);

    // State of the current ride.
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
