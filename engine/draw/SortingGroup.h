// Everything below this object is drawn as one thing: together, in its own order, at the place in the world's order
// that this object has. Can be switched and renumbered while the game runs.
#pragma once

#include "engine/scene/Component.h"

class SortingGroup : public Component {
public:
    int order = 0;
    AUTHORED(Component, order)

    // The nearest one that is on, upwards from this object and on it.
    static SortingGroup* Above(const SceneObject& object);

protected:
    void OnEnable() override;
    void OnDisable() override;
};
