// Moves a background layer with a share of the camera's movement, so that it seems to be far away.
#pragma once

#include "engine/scene/Component.h"

class HorizontalParallax : public Component {
public:
    Ref<SceneObject> target;  // if null, the main camera is used
    float rate = 0;           // 0: fixed in the room; 1: fixed on the screen
    bool resetTargetLastX = true;
    // Despite its name, this is the layer's own x while `target` is at x = 0. If `resetTargetLastX` is set, the layer's
    // x in the scene file is used instead.
    float m_targetLastX = 0;
    AUTHORED(Component, target, rate, resetTargetLastX, m_targetLastX)

protected:
    void OnCreate() override;
    void OnLateUpdate() override;
};
