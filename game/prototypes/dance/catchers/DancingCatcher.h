// The pets that the player controls to catch items: one flies up and down at the left edge of the screen, the other one
// jumps left and right on the floor. Items recognise a catcher by the class `DancingCatcher`, which must be on the same
// object as the collider.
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
    FlyingTouch,  // rises while the player touches the screen
    Jumping,      // jumps when the player touches the screen; another touch makes it fall faster
    FlyingSlide,  // the pet follows the finger, even if the touch has started somewhere else
};
enum class CatcherV3State { OnGround, Ascending, AscendingFast, Falling, FallingFast, Sliding, Afk };

class DancingV3Catcher : public DancingCatcher {
public:
    CatcherType type = CatcherType::FlyingTouch;
    Needed<SceneObject> ceiling, ground;
    float ascendFastInitSpeed = 4;               // initial speed of a jump from the ground
    float ascendFastMultiplier = 3;              // despite its name, this slows a jump down
    float ascendSpeed = 10, maxAscendSpeed = 4;  // acceleration and highest speed while the pet rises
    float fallDownSpeed = 12, maxFallSpeed = 4;
    // `fallDownFastMultiplier` must be negative, else the pet becomes slower while it falls.
    float fallDownFastMultiplier = -6, maxFastFallSpeed = 10;
    float smoothTime = 0.002f;  // smoothing of the `FlyingSlide` movement, in seconds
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
    Vector3 lastFinger{0};  // the finger's position in the previous frame
};

// Jumps towards the finger as long as the player touches the screen, even when the level is over.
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
