// Moves a background layer with a share of the camera's movement, so that it seems to be far away.
#pragma once

#include "engine/scene/Component.h"

class HorizontalParallax : public Component {
public:
    Ref<SceneObject> target;  // null: the main camera
    float rate = 0;           // 0: fixed in the room; 1: fixed on the screen
    bool resetTargetLastX = true;
    // The layer's x while the target is at x = 0, despite the name. With `resetTargetLastX`, it is the x from the scene
    // file.
    float m_targetLastX = 0;
    AUTHORED(Component, target, rate, resetTargetLastX, m_targetLastX)

protected:
    void OnCreate() override;
    void OnLateUpdate() override;
};
