// Feedback for objects that have no other reaction to a tap.
#pragma once

#include "engine/draw/Animator.h"
#include "engine/scene/SceneEvent.h"
#include "engine/ui/PointerEvents.h"

enum class BounceAnimType { BottomPivot, BottomPivotSmall, TopPivot };

// Plays a bounce animation when the player taps the object.
class ObjectBounce : public Component, public IPointerClickHandler {
public:
    Ref<Animator> animator;
    BounceAnimType bounceType = BounceAnimType::BottomPivot;
    Ref<SceneObject> shadow;
    bool useShadow = false;
    SceneEvent bounceStartEvent, bounceFinishEvent;
    AUTHORED(Component, animator, bounceType, shadow, useShadow, bounceStartEvent, bounceFinishEvent)

    void OnPointerClick(const PointerEvent&) override;

protected:
    void OnCreate() override;

private:
    Sequence Finish(float length);
    void ShowShadow(bool shown);

    float animLength = 0;
    bool isPlaying = false;
};
