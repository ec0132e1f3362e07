// The pets that the player steers into the items: one rises and sinks at the left of the screen, one hops along the
// floor. Items know them by this class, on the object of their touch shape.
#pragma once

#include "engine/scene/SceneObject.h"
#include "game/pets/figures/UnicornAnimations.h"

namespace Catchers {

class DancingCatcher : public Component {
public:
    bool inputEnabled = true;
    AUTHORED(Component, inputEnabled)

    void ChangeInputState(bool enabled);

protected:
    void OnStart() override;
};

enum class CatcherType {
    FlyingTouch,  // rises while a finger is down
    Jumping,      // leaps at a touch, and dives at the next
    FlyingSlide,  // follows the way that a finger goes, wherever it came down
};
enum class CatcherV3State { OnGround, Ascending, AscendingFast, Falling, FallingFast, Sliding, Afk };

class DancingV3Catcher : public DancingCatcher {
public:
    CatcherType type = CatcherType::FlyingTouch;
    Needed<SceneObject> ceiling, ground;
    float ascendFastInitSpeed = 4;               // of the leap from the ground,
    float ascendFastMultiplier = 3;              // and the share of it that is lost in a second
    float ascendSpeed = 10, maxAscendSpeed = 4;  // the first of each pair is gained in a second
    float fallDownSpeed = 12, maxFallSpeed = 4;
    float fallDownFastMultiplier = -6, maxFastFallSpeed = 10;  // a share that is lost, too: below 0 a dive gets faster
    float smoothTime = 0.002f;                                 // of a slide
    AUTHORED(DancingCatcher, type, ceiling, ground, ascendFastInitSpeed, ascendFastMultiplier, ascendSpeed,
             maxAscendSpeed, fallDownSpeed, maxFallSpeed, fallDownFastMultiplier, maxFastFallSpeed, smoothTime)

    CatcherV3State State() const { return state; }

protected:
    void OnUpdate() override;

private:
    void BeginTouch();
    void EndTouch();
    void Accelerate();
    void Fly();
    void Slide();
    float Highest() const { return ceiling->Position().y - 0.01f; }

    CatcherV3State state = CatcherV3State::OnGround;
    float currentVel = 0, currentDampVel = 0;
    Vector3 initTouchWorldPos{0};  // where the sliding finger was last
};

// Hops towards the finger for as long as one is down, also when the level is over.
class DancingV5Catcher : public DancingCatcher {
public:
    Needed<UnicornAnimations> animations;
    float jumpDistance = 1.5f;
    AUTHORED(DancingCatcher, animations, jumpDistance)

    void TryMoveRight() { Hop(1); }
    void TryMoveLeft() { Hop(-1); }
    void JumpToPosition(Vector3 target);
    void EndJump();

protected:
    void OnStart() override;
    void OnUpdate() override;

private:
    void Hop(float side);
    void StepJump();

    Vector3 previousPos{0}, targetJumpPos{0};
    float currentJumpTime = 0;
    bool isMoving = false;
};

}  // namespace Catchers
