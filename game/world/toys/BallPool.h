// Base class of the ball pit and of the slide with a pool: a heap of balls in which a pet walks back and forth. The pet
// hops from time to time, and jumps high when it is touched. Touches also let it stay longer.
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
    float normalWalkDistance = 0.8f;  // scales the length and the speed of the pet's walk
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
    // Called in each frame: lets the pet walk back and forth around `center`. `bounds` are the limits on the left (x)
    // and on the right (y), in units of `normalWalkDistance`.
    void Wade(Vector3 center, Vector2 bounds);

private:
    void Fly();
    void Jump(bool low);
    void Walk(Vector2 bounds);
    void PlayWalk();
    void SetBallsAwake(bool awake);

    // How the pet in the pool is moving. Reset when it leaves.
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
