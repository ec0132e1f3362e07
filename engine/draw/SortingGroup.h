// All renderers on this object and its descendants are drawn together, sorted among themselves, at this object's
// position in the world's drawing order. The group can be switched on and off and reordered at any time.
#pragma once

#include "engine/scene/Component.h"

class SortingGroup : public Component {
public:
    int order = 0;
    AUTHORED(Component, order)

    // The nearest group that is switched on, on this object or its ancestors.
    static SortingGroup* Above(const SceneObject& object);

protected:
    void OnEnable() override;
    void OnDisable() override;
};
