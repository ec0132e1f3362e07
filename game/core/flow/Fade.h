// An image that covers or reveals the whole screen without an animation. `FadeController` does it with an animation.
#pragma once

#include "engine/system/PerRun.h"
#include "engine/ui/Graphic.h"

class Fade : public Component {
public:
    Needed<Image> bg;
    Color fadedIn{0, 0, 0, 1};
    AUTHORED(Component, bg, fadedIn)

    static Fade* Instance() { return *instance; }  // the newest instance; null if there is none

    // Moves the image below another parent, where its sibling index becomes `index - 1`, but at least 0.
    void SetParent(SceneObject* parent, int index);
    void InstantFade(bool fadeIn);  // true: covers the screen, false: reveals it
    OPERATIONS(InstantFade)

protected:
    void OnCreate() override { instance = this; }
    void OnUpdate() override;

private:
    static inline PerRun<Ref<Fade>> instance;
    bool setToFadeOut = false, setToFadeIn = false;
};
