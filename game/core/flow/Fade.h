// A curtain that is down or up from one frame to the next. The one that moves is the FadeController.
#pragma once

#include "engine/system/PerRun.h"
#include "engine/ui/Graphic.h"

class Fade : public Component {
public:
    Needed<Image> bg;
    Color fadedIn{0, 0, 0, 1};
    AUTHORED(Component, bg, fadedIn)

    static Fade* Instance() { return *instance; }  // the newest, or none

    // Hangs the curtain into another part of the interface, just under the child of this index.
    void SetParent(SceneObject* parent, int index);
    void InstantFade(bool fadeIn);
    OPERATIONS(InstantFade)

protected:
    void OnCreate() override { instance = this; }
    void OnUpdate() override;

private:
    static inline PerRun<Ref<Fade>> instance;
    bool setToFadeOut = false, setToFadeIn = false;
};
