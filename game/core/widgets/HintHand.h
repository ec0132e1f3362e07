// An animated hand that shows the player what to do: it taps a place, rests on it, or slides from one place to another.
// Starting a new tap or slide cancels the current one and its callback; `ShowHintIdle` doesn't.
#pragma once

#include "engine/draw/particles/Particles.h"
#include "engine/scene/Tween.h"
#include "engine/skeleton/Figure.h"
#include "engine/ui/Rectangle.h"

class HintHand : public Component {
public:
    Ref<Figure> skeletonGraphics;
    std::string idleAnim = "handIdle", tapAnim = "handTap";
    Ref<Particles> trailPs;
    AUTHORED(Component, skeletonGraphics, idleAnim, tapAnim, trailPs)

    using Callback = std::function<void()>;

    void Appear(float time);
    void Disappear(float time);

    void ShowHintTapping(SceneObject* parent, int tapCount, Callback callback, Vector2 localOffset = {0, 0},
                         Vector2 pivot = {0, 0});
    void ShowHintTapping(Vector3 position, int tapCount, Callback callback);
    void ShowHintIdle(SceneObject* parent);
    void ShowHintIdle(Vector3 position);
    void ShowHintSlide(SceneObject* from, SceneObject* to, float travelTime, Callback callback);
    void ShowHintSlide(Vector3 from, Vector3 to, float travelTime, Callback callback);

    bool IsPresent() const { return isPresent; }

protected:
    void OnCreate() override { Object()->SetLocalScale(0); }

private:
    void Begin(Sequence routine);
    void AttachTo(SceneObject* parent);
    void PlayIdle();
    void StopTrail();
    void Finish();
    Sequence Tapping(int tapCount);
    Sequence Sliding(Ref<SceneObject> target, Vector3 position, float travelTime);

    static constexpr float APPEAR_SECONDS = 0.25f;
    Callback hintCallback;
    SequenceHandle cachedRoutine;
    bool isPresent = false;
};
