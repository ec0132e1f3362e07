// The curves by which buttons spring and objects pulse. Scene files refer to them as "@AnimationCurves".
#pragma once

#include <vector>

#include "engine/scene/Curve.h"
#include "engine/scene/SceneObject.h"

enum class AnimationCurves { Spring, BoomBox, CustomSpring };

class AnimationCurvesPrefab : public Component {
public:
    // One curve for each value of `AnimationCurves`, in the same order. Each must go from 0 (normal size) at time 0 to
    // 1 (size while pressed) at time 1, otherwise a released object doesn't return to its normal size.
    std::vector<Curve> animationCurves;
    AUTHORED(Component, animationCurves)

    const Curve& GetCurveByType(AnimationCurves type) const { return animationCurves.at(size_t(type)); }
};

// Animates an object's scale along a curve without disturbing tweens and components that change the same scale. In each
// frame, call `Undo` in OnUpdate to remove the curve's part of the scale, and `Step` in OnLateUpdate to add the new
// part.
class CurveScale {
public:
    void Undo(SceneObject& object);
    // Moves forwards along the curve while `pressed` is true, otherwise backwards.
    void Step(SceneObject& object, const Curve& curve, bool pressed, float speed, float amplitude);

    bool HasArrived() const { return time >= 1; }
    bool IsStill() const { return isStill; }
    void Repeat() { time = 0; }

private:
    void Add(SceneObject& object, float difference);

    float time = 0, scale = 0, velocity = 0;
    float added = 0;  // how much this class has added to the object's current scale
    bool isStill = true;
};
