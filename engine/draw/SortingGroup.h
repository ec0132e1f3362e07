// Draws all renderers on this object and its descendants together, so that no other object appears between them. The
// group as a whole is sorted by `order` and the object's z. It can be switched on and off and reordered at any time.
#pragma once

#include "engine/scene/Component.h"

class SortingGroup : public Component {
public:
    int order = 0;
    AUTHORED(Component, order)

    // Returns the nearest active group on this object or its ancestors; null if there is none.
    static SortingGroup* Above(const SceneObject& object);

protected:
    void OnEnable() override;
    void OnDisable() override;
};
