// Actions that components perform on an object if a condition in the scene file is fulfilled.
#pragma once

#include "engine/scene/Scene.h"

enum class ObjectAction { Enable, Disable, Destroy, Create };

// Performs an action on an object. `makeCopy` is only called for `ObjectAction::Create`. The copy can contain the
// component that made it, so `makeCopy` must prevent further copies.
template <class MakeCopy>
void Perform(ObjectAction action, SceneObject& target, MakeCopy makeCopy) {
    switch (action) {
        case ObjectAction::Enable:
            return target.Show();
        case ObjectAction::Disable:
            return target.Hide();
        case ObjectAction::Destroy:
            return target.Destroy();
        case ObjectAction::Create:
            return makeCopy();
    }
}
