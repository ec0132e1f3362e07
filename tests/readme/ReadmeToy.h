// Swells when it is tapped.
#pragma once

#include "engine/scene/Tween.h"
#include "game/core/touch/ITappable.h"

// `ReadmeTest` compares this text with the README's example, so both must change together.
class ReadmeToy : public Component, public ITappable {
public:
    float swell = 1.2f;
    AUTHORED(Component, swell)

private:
    void OnTap() override { Start(Booming()); }

    Sequence Booming() {
        Tween::Scale(Object(), swell, 0.1f);
        // Lets the swelling of 0.1 seconds end before the shrinking starts.
        co_await 0.1;
        Tween::Scale(Object(), 1, 0.3f, {.ease = Ease::OutBack});
    }
};
