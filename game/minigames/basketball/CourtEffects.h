// Effects for basketball: the camera shakes after a shot, and balls have shadows.
#pragma once

#include "engine/scene/SceneObject.h"

namespace Basketball {

class CameraShake : public Component {
public:
    Ref<SceneObject> camTransform;  // the object that shakes; null for the object of this component
    float shakeDuration = 0;        // remaining seconds; setting it starts the shaking
    float shakeAmount = 0.7f;
    float decreaseFactor = 1;
    AUTHORED(Component, camTransform, shakeDuration, shakeAmount, decreaseFactor)

protected:
    void OnEnable() override;
    void OnUpdate() override;

private:
    Vector3 originalPos{0};
};

// A shadow on the floor below another object. It grows when that object rises.
class FollowingShadow : public Component {
public:
    Needed<SceneObject> transformToFollow;
    AUTHORED(Component, transformToFollow)

protected:
    void OnStart() override { initialScale = Object()->LocalScale(); }
    void OnLateUpdate() override;

private:
    Vector3 initialScale{1};
};

}  // namespace Basketball
