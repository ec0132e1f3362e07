// Components that move permanently: floating, pulsing, rotating, shaking, shining.
#pragma once

#include "engine/draw/Renderer.h"
#include "engine/scene/Ease.h"
#include "engine/ui/Rectangle.h"

class PulsateAnimation : public Component {
public:
    float time = 1;   // seconds from one size to the other
    float scale = 1;  // the other size; the first is the object's own
    AUTHORED(Component, time, scale)

protected:
    void OnStart() override;
};

class SpinAnimation : public Component {
public:
    float speed = 40;  // seconds for a full rotation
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
};

// Shakes a random one of several objects at a time, as if something alive were inside.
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

// Lets a band of light move over an image from time to time. The image needs a material of kind `Shine`, which defines
// the directions.
class ShinySprite : public Component {
public:
    Ref<Renderer> sr;
    float duration = 1;      // duration of the movement in seconds
    float timeInterval = 1;  // pause between two movements in seconds
    AUTHORED(Component, sr, duration, timeInterval)

    void SetValues(Renderer* spriteRenderer, float duration, float timeInterval);
    // Chooses a random pause, so that several images don't shine at the same time.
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

// Moves up and down. Objects with the same speed move in step.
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
