// Actions that components perform on an object if a condition in the scene file is fulfilled.
#pragma once

#include "engine/scene/Scene.h"

enum class ObjectAction { Enable, Disable, Destroy, Create };

// `makeCopy` is called for `ObjectAction::Create`. It must copy the object and prevent the copy from copying itself
// again.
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
