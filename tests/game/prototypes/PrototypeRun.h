// Base class for tests of the prototypes, small games behind a developers' menu. They run in their real scenes, played
// with touches.
#pragma once

#include "engine/app/Aim.h"
#include "engine/app/App.h"
#include "engine/ui/Touches.h"
#include "game/prototypes/PrototypeMenu.h"
#include "tests/sdk/core/save/SavedRuns.h"

class PrototypeRun : public SavedRuns {
protected:
    // Opens a scene and waits until its curtain has opened.
    static void Open(std::string_view scene) {
        Scene::Load(scene);
        Advance(0.6);
    }
    static void Tap(Vector2 pixel) {
        Touches::Press(0, pixel);
        Touches::Lift(0, pixel);
        Advance(2 / 60.0);
    }
    static void Tap(const SceneObject* object) { Tap(Aim::At(*object).value()); }
    static void Tap(const char* pathOrName) {
        ASSERT_TRUE(Aim::Find(pathOrName)) << pathOrName;
        Tap(Aim::Find(pathOrName));
    }
    // Runs frames until `holds` returns true. Returns false if it still doesn't after this many seconds.
    static bool Within(double seconds, const std::function<bool()>& holds) {
        for (; !holds() && seconds > 0; seconds -= 1 / 60.0) Advance(0);
        return holds();
    }
    static bool Reaches(std::string_view scene) {
        return Within(3, [&] { return Scene::ActiveName() == scene; });
    }
};
