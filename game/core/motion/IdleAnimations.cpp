/*
 * Keeps objects moving in two ways. Some components start an endless tween in OnStart and then
 * leave the work to it, while others calculate a sine of the clock in each OnUpdate. ShinySprite
 * combines both: a timer in OnUpdate starts a short tween for each axis on which the band moves.
 * Components that write a position or scale directly replace that value in every frame, so other
 * code can't change it at the same time.
 */
#include "game/core/motion/IdleAnimations.h"

#include "engine/draw/Material.h"
#include "engine/scene/Maths.h"
#include "engine/scene/Tween.h"
#include "engine/system/Clock.h"
#include "engine/system/Random.h"

void PulsateAnimation::OnStart() {
    Tween::Scale(Object(), scale, time * 2, {.rounds = -1, .thereAndBack = true});
}

void SpinAnimation::OnStart() {
    // Both minus signs cancel out: -360 degrees about the negative z axis is a positive turn about
    // z.
    Tween::TurnBy(Object(), -360, speed, {.rounds = -1}, {0, 0, -1});
}

void UIPulsate::OnUpdate() {
    // The scale swings around 1 and not around the object's authored scale: an amplitude of 0.1
    // gives 0.9 to 1.1.
    Object()->SetLocalScale(1 + amplitude * float(std::sin(frequency * Clock::Time())));
}

void RandomItemShake::OnStart() {
    // `beginPos` and `objList` share their indices, so the list must not change after this.
    for (const auto& item : objList) beginPos.push_back(item->Object()->LocalPosition());
    ShakeNext();
}
void RandomItemShake::ShakeNext() {
    if (objList.empty()) return;
    // Puts the previous item back before another is chosen, otherwise it would stay wherever the
    // shaking left it.
    objList[itemIndex]->Object()->SetLocalPosition(beginPos[itemIndex]);
    shakeTimer = 0;
    shakeTime = Random::Shared().Float(minTime, maxTime);
    itemIndex = Random::Shared().Int(0, int(objList.size()));
}
void RandomItemShake::OnUpdate() {
    if (objList.empty()) return;
    shakeTimer += Clock::DeltaTime();
    if (shakeTimer >= shakeTime) ShakeNext();
    SceneObject* item = objList[itemIndex]->Object();
    Vector3 position = item->LocalPosition();
    position.x = amount * float(std::sin(Clock::Time() * speed));
    item->SetLocalPosition(position);
}

// --- ShinySprite

constexpr auto BAND = "_ScrollTex";

void ShinySprite::SetValues(Renderer* spriteRenderer, float duration, float timeInterval) {
    sr = spriteRenderer;
    this->duration = duration;
    this->timeInterval = timeInterval;
    Prepare();
}
void ShinySprite::SetDelay() {
    timer = Random::Shared().Float(0, timeInterval);
}

void ShinySprite::Prepare() {
    if (!sr) return;
    SetDelay();
    if (sr == prepared) return;  // read each sprite's material only once, since the animation changes it
    prepared = sr;
    const Material& material = sr->OwnMaterial();
    const Vector2 scale = material.GetTextureScale(BAND), offset = material.GetTextureOffset(BAND);
    // A band of light moves over the sprite from left to right, from top to bottom, or both.
    axes[0] = {material.GetNumber("xScroll") == 1, offset.x + scale.x, offset.x - scale.x};
    // A growing texture offset moves the picture towards smaller coordinates, so x runs down and y
    // runs up. With offset 0 and scale 2, x goes from 2 to -2 and y from -2 to 2.
    axes[1] = {material.GetNumber("yScroll") == 1, offset.y - scale.y, offset.y + scale.y};
    for (int axis : {0, 1})
        if (axes[axis].moves) SetOffset(axis, axes[axis].start);
}
void ShinySprite::SetOffset(int axis, float offset) {
    Material& material = sr->OwnMaterial();
    // Both axes share one offset and may be animated at the same time, so the other axis must keep
    // its current value.
    Vector2 both = material.GetTextureOffset(BAND);
    both[axis] = offset;
    material.SetTextureOffset(BAND, both);
}

void ShinySprite::OnUpdate() {
    if (!sr) return;
    if (timer > 0) {
        timer -= Clock::DeltaTime();
    } else {
        // Restarted together with the shine and not after it, so `duration` doesn't lengthen the
        // interval.
        timer = timeInterval;
        Shine();
    }
}
void ShinySprite::Shine() {
    for (int axis : {0, 1}) {
        if (!axes[axis].moves) continue;
        // If `duration` is longer than `timeInterval`, the last tween is still running, and two
        // tweens would write the same offset.
        Tween::Cancel(axes[axis].tween);
        const auto set = [this, axis](float offset) {
            if (sr) SetOffset(axis, offset);
        };
        axes[axis].tween = Tween::Value(this, axes[axis].start, axes[axis].end, duration, set, {.ease = Ease::InSine});
    }
}
void ShinySprite::OnDisable() {
    for (int axis : {0, 1}) {
        if (!sr || !axes[axis].moves) continue;
        Tween::Cancel(axes[axis].tween);
        // Cancelling alone would leave the band standing in the middle of the image.
        SetOffset(axis, axes[axis].start);
    }
}

static float Between(float low, float high) {
    return low == high ? low : Random::Shared().Float(low, high);
}

float FloatingMinMax::GenerateAmplitude() const {
    return Between(minAmplitude, maxAmplitude);
}

float FloatingMinMax::GenerateSpeed() const {
    return Between(minSpeed, maxSpeed);
}

void FloatingObject::OnCreate() {
    initY = Object()->LocalPosition().y;
    // Drawn once per object, so a range gives each object its own constant movement.
    amplitude = floatingSettings.GenerateAmplitude();
    speed = floatingSettings.GenerateSpeed();
}

void FloatingObject::OnUpdate() {
    if (!isFloating) return;
    if (currentDelay < initDelay) return void(currentDelay += Clock::DeltaTime());
    Vector3 position = Object()->LocalPosition();
    // The sine uses the common clock and not the time since the delay ended. This keeps objects of
    // equal speed together, but an object can begin in the middle of a swing.
    position.y = initY + amplitude * float(std::sin(speed * Clock::Time()));
    Object()->SetLocalPosition(position);
}

void ScaleAnimation::OnStart() {
    // `time` is the duration of growing or shrinking once, but the tween needs the duration of both together.
    Tween::Scale(Object(), targetScale, time * 2, {.ease = easing, .rounds = -1, .thereAndBack = true});
}
