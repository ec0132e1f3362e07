// Progress bars that animate each change of their value.
#pragma once

#include "engine/draw/particles/Particles.h"
#include "engine/ui/ProgressBar.h"

class ProgressBarWithParticles : public ProgressBar {
public:
    Ref<Particles> targetPs;            // plays while the value changes
    Ref<SceneObject> lerpFrom, lerpTo;  // positions of the tip when the bar is empty and full
    AUTHORED(ProgressBar, targetPs, lerpFrom, lerpTo)

protected:
    void OnCreate() override;
    void OnUpdate() override;

private:
    static constexpr float PARTICLE_IDLE_TIME = 0.5f;
    Vector3 initPos{0}, targetPos{0};
    float curTime = 0;  // seconds since the bar's value last changed
    bool isPlayingParticles = false;
};

// Base class of the progress bars that move smoothly to their value.
class GlidingBar : public Component {
public:
    float fillSpeed = 10;
    AUTHORED(Component, fillSpeed)

    void SetFraction(float target);
    OPERATIONS(SetFraction)

protected:
    void OnUpdate() override;
    virtual void Show(float fraction) = 0;

    float currentFrac = 0;

private:
    static constexpr float FILL_SPEED_STOP = 0.0001f;
    float targetFrac = 0, currentVelocity = 0;
    bool isUpdating = false;
};

// A progress bar in the room. Its filling is only visible inside `mask`, which moves with the value.
class GenericProgressBar : public GlidingBar {
public:
    Ref<SceneObject> mask;
    float maskTargetLocalX = 0;  // local x position of the mask when the bar is full
    AUTHORED(GlidingBar, mask, maskTargetLocalX)

protected:
    void OnCreate() override { initMaskLocalPos = mask->LocalPosition(); }
    void Show(float fraction) override;

private:
    Vector3 initMaskLocalPos{0};
};

class GenericProgressBarUI : public GlidingBar {
public:
    Ref<Image> fillImage;
    AUTHORED(GlidingBar, fillImage)

protected:
    void OnCreate() override { currentFrac = fillImage->Fill(); }
    void Show(float fraction) override { fillImage->SetFill(fraction); }
};
