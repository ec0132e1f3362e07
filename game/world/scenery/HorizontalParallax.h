// Lets a layer of the backdrop go along with the camera, so that it seems far away.
#pragma once

#include "engine/scene/Component.h"

class HorizontalParallax : public Component {
public:
    Ref<SceneObject> target;  // the main camera if none
    float rate = 0;           // 0 stays in the room, 1 stays on the screen
    bool resetTargetLastX = true;
    float m_targetLastX = 0;  // where it is while the target is at 0; with the switch above, where it was put
    AUTHORED(Component, target, rate, resetTargetLastX, m_targetLastX)

protected:
    void OnCreate() override;
    void OnLateUpdate() override;
};
