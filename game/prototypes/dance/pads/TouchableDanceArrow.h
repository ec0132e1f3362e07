// The pads on the floor, and the component that passes touches to them.
#pragma once

#include "engine/draw/Sprite.h"
#include "game/core/touch/VemraTouch.h"

namespace PadDance {

enum class ArrowDirection { Up, Right, Down, Left };
enum class DanceArrowState { Correct, Wrong, Opponent };

struct PadLook {
    std::shared_ptr<Artwork> top, bottom;
    RECORD(top, bottom)
};

// One of the four pads. This component must be on the upper part of the pad, which sinks into the lower part when it is
// pressed. Pets land on its position.
class TouchableDanceArrow : public Component, public ITouchable {
public:
    ArrowDirection dir = ArrowDirection::Up;
    float pressTime = 0.4f;
    PadLook notPressed, correct, wrong, opponent;
    Needed<Sprite> topButton, bottomButton;
    Needed<SceneObject> glow;  // shown while it is the player's turn
    AUTHORED(Component, dir, pressTime, notPressed, correct, wrong, opponent, topButton, bottomButton, glow)

    void OnTouch(const TouchRef& touch) override;
    void EnableTouching(bool enable);
    bool CanBeTouched() const { return canBeTouched; }
    void AnimatedPress();
    // Shows the images for this state for `pressTime` seconds.
    void ChangeSprites(DanceArrowState state);

protected:
    void OnCreate() override { startPos = Vector2(Object()->LocalPosition()); }

private:
    void Wear(const PadLook& look);

    bool canBeTouched = false;
    Vector2 startPos{0};
    SequenceHandle lookEnds;
};

// Passes touches to the pads, but only those of the first finger.
class DancingInputManager : public Component {
public:
    AUTHORED(Component)

protected:
    void OnStart() override { gameCamera = Camera::Main(); }
    void OnUpdate() override;

private:
    Ref<Camera> gameCamera;
    TouchRef mouseTouch;
};

}  // namespace PadDance
