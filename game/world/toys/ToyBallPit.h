// A ball pit under a dome. While a pet plays in it, a fan blows the balls around.
#pragma once

#include "engine/audio/Voice.h"
#include "game/world/toys/BallPool.h"

class ToyBallPit : public BallPool {
public:
    Needed<TurbulenceArea> tubulence;
    Needed<SceneObject> ballCover;  // hides the balls until they have settled
    float coverTime = 1;
    float animalPosOffsetToDisableBallShadows = 1;
    Needed<SceneObject> jumpTargetPos;  // where the pet lands when it leaves
    AUTHORED(BallPool, tubulence, ballCover, coverTime, animalPosOffsetToDisableBallShadows, jumpTargetPos)

    void BeginRemove() override;
    void EndRemove() override;

protected:
    void OnStart() override;
    void BeginEquip() override;
    void JumpEnded() override { PushBalls(); }
    void EndEquip() override;
    void EquippedUpdate() override;

private:
    std::optional<Voice> dome;  // sound of the fan in the pit's dome; empty while the fan is off
};

// Forwards touches on this object to the ball pit.
class BallPitSeat : public Component, public ITouchable {
public:
    Needed<ToyBallPit> ballPit;
    AUTHORED(Component, ballPit)

    void OnTouch(const TouchRef& touch) override { ballPit->OnTouch(touch); }
};
