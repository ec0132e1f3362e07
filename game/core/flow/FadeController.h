// Fades the scene to black and back, in game time. Every scene starts black: its controller calls `FadeOut` to reveal
// the scene when everything is ready, and `FadeIn` to make the screen black before leaving.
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

    // Fades to black, then calls the callback. Calls it immediately if the scene has no FadeController.
    static void FadeIn(Callback callback = {}, float fadeSpeedMultiplier = SPEED);
    // Fades from black to the scene, then calls the callback. If the scene has no FadeController, the callback is never
    // called.
    static void FadeOut(Callback callback = {}, float fadeSpeedMultiplier = SPEED);

    // False while the black image covers the scene, even partly: the player can then touch nothing. Always true if the
    // scene has no FadeController.
    static bool IsOpen();

    // Starts at the current darkness. If another fade is still running, it is replaced and its callback is never
    // called.
    void FadeInScreen(Callback callback, float speed);
    void FadeOutScreen(Callback callback, float speed);

protected:
    void OnCreate() override;
    void OnUpdate() override;

private:
    void Begin(float speed, Callback callback);
    void ShowDarkness();

    float fade = 1;
    float speed = 0;  // change of darkness per second: negative while the scene is revealed, 0 if no fade is running
    Callback callback;
};
