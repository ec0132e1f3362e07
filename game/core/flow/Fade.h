// A curtain, an image that covers the screen, which opens and closes without an animation. `FadeController` has an
// animated one.
#pragma once

#include "engine/system/PerRun.h"
#include "engine/ui/Graphic.h"

class Fade : public Component {
public:
    Needed<Image> bg;
    Color fadedIn{0, 0, 0, 1};
    AUTHORED(Component, bg, fadedIn)

    static Fade* Instance() { return *instance; }  // the newest instance; null if there is none

    // Moves the curtain to another parent in the interface, where it becomes the child with the number `index - 1`.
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
