// The black curtain of a scene. Every scene starts behind it: the scene's controller opens it with `FadeOut` when
// everything is ready, and closes it with `FadeIn` before leaving. It runs in game time.
#pragma once

#include <functional>

#include "engine/ui/Graphic.h"
#include "game/core/flow/Singleton.h"

class FadeController : public Singleton<FadeController> {
public:
    // The black image. It must cover the whole window in front of everything else.
    Ref<Image> imgFade;
    AUTHORED(Singleton, imgFade)

    using Callback = std::function<void()>;
    static constexpr float SPEED = 2;  // a complete fade takes half a second

    // Fades to black. Without a curtain in the scene, the callback is called immediately.
    static void FadeIn(Callback callback = {}, float fadeSpeedMultiplier = SPEED);
    // Fades from black to the scene. Without a curtain in the scene, nothing happens and the callback is never called.
    static void FadeOut(Callback callback = {}, float fadeSpeedMultiplier = SPEED);

    // A new fade replaces the current one, whose callback is dropped, and starts from the current darkness.
    void FadeInScreen(Callback callback, float speed);
    void FadeOutScreen(Callback callback, float speed);

protected:
    void OnCreate() override;
    void OnUpdate() override;

private:
    void Begin(float speed, Callback callback);
    void ShowDarkness();

    float fade = 1;
    float speed = 0;  // change of darkness per second: below 0 while the scene is revealed, 0 at rest
    Callback callback;
};
