// Base class for tests in a room that is decorated for Christmas.
#pragma once

#include "game/core/MainConfig.h"
#include "game/world/winter/ChristmasClothesMachine.h"
#include "game/world/winter/EnvironmentEffectController.h"
#include "game/world/winter/SnowGlobeEffect.h"
#include "tests/game/world/toys/ToyRoom.h"

class WinterRoom : public ToyRoom {
protected:
    void EnterWinter(Scenes room = Scenes::Room) {
        MainConfig::EVENT_THEME = EventTheme::Christmas;
        EnterToPlay("Swing", room);
    }
    static SnowGlobeEffect& Winter() { return *Scene::Find<SnowGlobeEffect>(); }
    static SnowGlobe& Globe() { return *Scene::Find<SnowGlobe>(true); }

    static void TapGlobe() {
        Touches::Press(1, Globe().Object()->Position());
        Advance(0);
        Touches::Lift(1, Globe().Object()->Position());
        Advance(0);
    }
    // Makes the snow globe burst, and returns at the moment when the snowfall begins.
    static bool LetItSnow() {
        if (!Within(2, [] { return Globe().IsReadyToExplode(); })) return false;
        TapGlobe();
        return Within(1.5, [] { return Winter().IsSnowing(); });
    }
};
