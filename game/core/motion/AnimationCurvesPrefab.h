// The curves that buttons and pulsing things share, and the spring that they make of them. "@AnimationCurves" is the
// template that scene files name.
#pragma once

#include <vector>

#include "engine/scene/Curve.h"
#include "engine/scene/SceneObject.h"

enum class AnimationCurves { Spring, BoomBox, CustomSpring };

class AnimationCurvesPrefab : public Component {
public:
    // One for each kind, from 0 at 0 to 1 at 1: what ends elsewhere never comes to rest.
    std::vector<Curve> animationCurves;
    AUTHORED(Component, animationCurves)

    const Curve& GetCurveByType(AnimationCurves type) const { return animationCurves.at(size_t(type)); }
};

// Adds what a curve says to the scale of an object, while tweens and other springs scale it too. Hence two halves of a
// frame: `Undo` in OnUpdate, so that they find the scale without it, and `Step` in OnLateUpdate, when they are done.
class CurveScale {
public:
    void Undo(SceneObject& object);
    // Along the curve while it is pressed, and the same way back when it is released.
    void Step(SceneObject& object, const Curve& curve, bool pressed, float speed, float amplitude);

    bool HasArrived() const { return time >= 1; }
    bool IsStill() const { return isStill; }
    void Repeat() { time = 0; }

private:
    void Add(SceneObject& object, float difference);

    float time = 0, scale = 0, velocity = 0;
    float added = 0;  // that the object has now
    bool isStill = true;
};
