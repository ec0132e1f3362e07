// The first four toys: they rock, slide, roll and bounce their rider.
#pragma once

#include "engine/audio/SoundClip.h"
#include "engine/audio/Voice.h"
#include "game/world/toys/ToyBase.h"

// Rocks the rider for a random number of swings. EquippedUpdate turns swingPivot and then seats
// the rider, until the phase reaches the goal set in BeginEquip.
class ToySwing : public ToyBase {
public:
    float maxAngles = 30;
    float timeToReachPeak = 1;  // seconds
    int minTimes = 1, maxTimes = 4;  // swings of a ride, without the upper end
    Ref<SceneObject> swingPivot;
    std::vector<std::shared_ptr<SoundClip>> swingSounds;
    AUTHORED(ToyBase, maxAngles, timeToReachPeak, minTimes, maxTimes, swingPivot, swingSounds)

    void BeginRemove() override;

protected:
    void BeginEquip() override;
    void EndEquip() override;
    void EquippedUpdate() override;

private:
    void Swing();

    float timer = 0, swingTime = 0;  // phases
    // True while the next peak to wait for is the backward one.
    bool reachedPeek = false;
};

// The ride goes from Equipped straight to Empty, without the jump of the Removing state.
class ToySlide : public ToyBase {
public:
    Ref<SceneObject> toySnapPivot;  // moved by the slide's clip
    float slideFor = 1;
    AUTHORED(ToyBase, toySnapPivot, slideFor)

    // Who has slid down stands at the end of the slide.
    void BeginRemove() override { EndRemove(); }

protected:
    void OnEnable() override;
    void BeginEquip() override;
    void EndEquip() override;
    void EquippedUpdate() override;

private:
    // Rest pose of the pivot, saved in OnEnable and restored before each ride.
    Vector3 startPlace{0}, startAngles{0};
    float timer = 0;
};

// Rides for timeInToy through the base EquippedUpdate. The pet's own collider is off from EndEquip
// to EndRemove.
class ToySkate : public ToyBase {
public:
    Ref<SceneObject> skateboard;
    AUTHORED(ToyBase, skateboard)

    void BeginRemove() override;
    void EndRemove() override;

protected:
    void OnCreate() override;
    void EndEquip() override;

private:
    Vector3 startPlace{0};
    Quaternion startRotation{1, 0, 0, 0};
    Voice skateSound;
};

// None means that no flip is waiting. It has no entry in FLIPS, so StartBounce must check for it
// before the search.
enum class BonusAction { Rotate360, Rotate720, RotateNegative360, Rotate180, None };

class ToyTrampoline : public ToyBase {
public:
    int jumpCount = 5;
    float trampolineJumpSpeed = 1.5f, trampolineJumpHeight = 1.5f, bonusJumpHeight = 1;
    std::string trampolineAnimation;
    AUTHORED(ToyBase, jumpCount, trampolineJumpSpeed, trampolineJumpHeight, bonusJumpHeight, trampolineAnimation)

    void OnTouch(const TouchRef& touch) override;
    void BeginRemove() override;
    void EndRemove() override;

protected:
    void EndEquip() override;
    void EquippedUpdate() override;

private:
    void StartBounce();
    void RaiseBody(float height);

    // The flip for the next landing, and the one that started last. The latter is None again once
    // the second half of a half flip has started.
    BonusAction bonusAction = BonusAction::None, prevBonusAction = BonusAction::None;
    // jumpAnimPhase runs from 0 at take-off to 1 at landing.
    float finalJumpHeight = 0, bonusRotation = 0, currentRotation = 0, jumpAnimPhase = 0;
    int jumpCounter = 0;
    bool rotate = false, isRaised = false;
};
