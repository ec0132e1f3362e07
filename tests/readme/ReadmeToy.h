// Swells when it is tapped.
#pragma once

#include "engine/scene/Tween.h"
#include "game/core/touch/VemraTouch.h"

class ReadmeToy : public Component, public ITouchable {
public:
    float swell = 1.2f;
    AUTHORED(Component, swell)

    void OnTouch(const TouchRef&) override { Start(Booming()); }

private:
    Sequence Booming() {
        Tween::Scale(Object(), swell, 0.1f);
        co_await 0.1;
        Tween::Scale(Object(), 1, 0.3f, {.ease = Ease::OutBack});
    }
};
