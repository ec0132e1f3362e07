// The black curtain of a scene. Every scene begins behind it: whoever leads the scene opens it with `FadeOut` when all
// is ready, and closes it with `FadeIn` before leaving. It moves in game time.
#pragma once

#include <functional>

#include "engine/ui/Graphic.h"
#include "game/core/flow/Singleton.h"

class FadeController : public Singleton<FadeController> {
public:
    // Covers the whole window, above everything else.
    Ref<Image> imgFade;
    AUTHORED(Singleton, imgFade)

    using Callback = std::function<void()>;
    static constexpr float SPEED = 2;  // a full fade takes half a second

    // To black. Without a fader in the scene the callback comes at once.
    static void FadeIn(Callback callback = {}, float fadeSpeedMultiplier = SPEED);
    // To the open scene. Without a fader nothing happens, and the callback never comes.
    static void FadeOut(Callback callback = {}, float fadeSpeedMultiplier = SPEED);

    // A later fade takes the place of an earlier one, whose callback is dropped, and goes on from its darkness.
    void FadeInScreen(Callback callback, float speed);
    void FadeOutScreen(Callback callback, float speed);

protected:
    void OnCreate() override;
    void OnUpdate() override;

private:
    void Begin(float speed, Callback callback);
    void ShowDarkness();

    float fade = 1;
    float speed = 0;  // darkness per second: below 0 while the scene opens, 0 at rest
    Callback callback;
};
