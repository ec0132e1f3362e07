// What the ball pit and the slide's pool have in common: a heap of balls, and a pet that wades to and fro in it, hops
// now and then, and jumps high when it is touched. Every touch begins its time anew.
//
// The balls sleep while the pool is empty and they have come to rest.
#pragma once

#include "game/world/toys/BallPitBall.h"
#include "game/world/toys/ToyBase.h"

class BallPool : public ToyBase {
public:
    Needed<BallPitBall> ballTemplate;
    int ballCount = 24;
    float ballForce = 2;  // of a landing
    float jumpVelocity = 5, lowJumpVelocity = 4, gravity = -9.81f;
    float normalWalkDistance = 0.8f;  // units for each second of wading
    AUTHORED(ToyBase, ballTemplate, ballCount, ballForce, jumpVelocity, lowJumpVelocity, gravity, normalWalkDistance)

    const std::vector<Ref<BallPitBall>>& Balls() const { return balls; }

    void OnTouch(const TouchRef& touch) override;
    void BeginRemove() override;

protected:
    void OnUpdate() override;
    void EndEquip() override;

    // In rows of eight, from `lowest` upwards.
    void MakeBalls(Vector3 lowest, SceneObject* parent, SceneObject* pit);
    void PushBalls();
    // Once a frame. `bounds`: how far to the left and right of `center` it goes, in seconds of wading.
    void Wade(Vector3 center, Vector2 bounds);

private:
    void Fly();
    void Jump(bool low);
    void Walk(Vector2 bounds);
    void PlayWalk();
    void SetBallsAwake(bool awake);

    // Begins anew with each ride.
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
