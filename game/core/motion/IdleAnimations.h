// Components that move permanently: floating, pulsing, rotating, shaking, shining.
#pragma once

#include "engine/draw/Renderer.h"
#include "engine/scene/Ease.h"
#include "engine/ui/Rectangle.h"

class PulsateAnimation : public Component {
public:
    float time = 1;   // seconds for growing or shrinking once
    float scale = 1;  // the object pulses between its own scale and this one
    AUTHORED(Component, time, scale)

protected:
    void OnStart() override;
};

class SpinAnimation : public Component {
public:
    float speed = 40;  // despite its name, the seconds for a full rotation
    AUTHORED(Component, speed)

protected:
    void OnStart() override;
};

class UIPulsate : public Component {
public:
    float frequency = 0, amplitude = 0;
    AUTHORED(Component, frequency, amplitude)

protected:
    void OnUpdate() override;
    void OnDisable() override { Object()->SetLocalScale(1); }
};

// Shakes one randomly chosen object after another, as if something alive were inside.
class RandomItemShake : public Component {
public:
    float speed = 1, amount = 1;
    float minTime = 2, maxTime = 4;
    std::vector<Ref<Rectangle>> objList;
    AUTHORED(Component, speed, amount, minTime, maxTime, objList)

protected:
    void OnStart() override;
    void OnUpdate() override;

private:
    void ShakeNext();

    std::vector<Vector3> beginPos;
    int itemIndex = 0;
    float shakeTime = 0, shakeTimer = 0;
};

// Moves a band of light over an image at regular intervals. The image's material must be of kind `Shine`; it defines
// the direction of the band.
class ShinySprite : public Component {
public:
    Ref<Renderer> sr;
    float duration = 1;      // seconds in which the band of light crosses the image
    float timeInterval = 1;  // seconds from the start of one movement to the start of the next
    AUTHORED(Component, sr, duration, timeInterval)

    void SetValues(Renderer* spriteRenderer, float duration, float timeInterval);
    // Delays the next shine by a random time, so that several images don't shine at the same moment.
    void SetDelay();

protected:
    void OnStart() override { Prepare(); }
    void OnUpdate() override;
    void OnDisable() override;

private:
    struct Axis {
        bool moves = false;
        float start = 0, end = 0;
        int tween = -1;
    };
    void Prepare();
    void Shine();
    void SetOffset(int axis, float offset);

    Ref<Renderer> prepared;
    Axis axes[2];
    float timer = 0;
};

struct FloatingMinMax {
    float minAmplitude = 1, maxAmplitude = 1, minSpeed = 1, maxSpeed = 1;
    RECORD(minAmplitude, maxAmplitude, minSpeed, maxSpeed)

    float GenerateAmplitude() const;
    float GenerateSpeed() const;
};

// Moves its object up and down. Objects with the same `speed` move synchronously.
class FloatingObject : public Component {
public:
    bool floatOnIdle = true;
    FloatingMinMax floatingSettings;
    float initDelay = 0;
    AUTHORED(Component, floatOnIdle, floatingSettings, initDelay)

    bool isFloating = false;

protected:
    void OnCreate() override;
    void OnStart() override { isFloating = floatOnIdle; }
    void OnUpdate() override;

private:
    float currentDelay = 0, initY = 0, amplitude = 1, speed = 1;
};

class ScaleAnimation : public Component {
public:
    Vector3 targetScale{1};
    float time = 1;
    Ease easing = Ease::InOutSine;
    AUTHORED(Component, targetScale, time, easing)

protected:
    void OnStart() override;
};
