// What a scene file may have done to an object when some condition holds.
#pragma once

#include "engine/scene/Scene.h"

enum class ObjectAction { Enable, Disable, Destroy, Create };

// Copying is left to whoever acts: it must see to it that a copy of itself makes no more copies.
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
