// Actions that a scene file can request for an object if a condition is fulfilled.
#pragma once

#include "engine/scene/Scene.h"

enum class ObjectAction { Enable, Disable, Destroy, Create };

// The caller makes the copy, since it must make sure that the copy doesn't copy itself again.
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
