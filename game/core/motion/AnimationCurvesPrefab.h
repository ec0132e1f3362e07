// The curves for springing buttons and pulsing objects. Scene files refer to the template "@AnimationCurves".
#pragma once

#include <vector>

#include "engine/scene/Curve.h"
#include "engine/scene/SceneObject.h"

enum class AnimationCurves { Spring, BoomBox, CustomSpring };

class AnimationCurvesPrefab : public Component {
public:
    // One for each value of `AnimationCurves`, in that order. Each curve must go from 0 at 0 to 1 at 1, otherwise the
    // object never returns to its size.
    std::vector<Curve> animationCurves;
    AUTHORED(Component, animationCurves)

    const Curve& GetCurveByType(AnimationCurves type) const { return animationCurves.at(size_t(type)); }
};

// Changes an object's scale along a curve, while tweens and other components may change it, too. Therefore it works in
// two steps per frame: `Undo` in OnUpdate removes its part of the scale, so that the others find their own value, and
// `Step` in OnLateUpdate adds the new part.
class CurveScale {
public:
    void Undo(SceneObject& object);
    // Follows the curve while `pressed` is true, and afterwards goes back along it.
    void Step(SceneObject& object, const Curve& curve, bool pressed, float speed, float amplitude);

    bool HasArrived() const { return time >= 1; }
    bool IsStill() const { return isStill; }
    void Repeat() { time = 0; }

private:
    void Add(SceneObject& object, float difference);

    float time = 0, scale = 0, velocity = 0;
    float added = 0;  // the part of the object's current scale that was added here
    bool isStill = true;
};
