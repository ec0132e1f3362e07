// Scales objects by their depth: the farther back, the smaller. Toys, beds and doors also swell slightly while the
// player holds a pet over them.
#pragma once

#include "engine/physics/TouchShape.h"
#include "engine/scene/Event.h"
#include "engine/system/PerRun.h"

class ScaleByZ : public Component {
public:
    float scaleMultiplier = 1;
    bool updateOnlyOnAwake = false;
    bool incrementOffset = false;  // makes each depth unique, so that two objects never flicker in front of each other
    AUTHORED(Component, scaleMultiplier, updateOnlyOnAwake, incrementOffset)

    void Scale();
    static float ScaleAtZ(float z) { return 1 - z / 40; }
    static void ResetOffsets() { offs = 0; }

protected:
    void OnCreate() override;
    void OnStart() override;
    void OnUpdate() override { Scale(); }

private:
    static inline PerRun<int> offs{0};
};

enum class HoverFeedbackTarget { Animal, Fairy, Both };

// Implemented by the fairy girl, so that an object can react only to her.
class IFairy {
protected:
    virtual ~IFairy() = default;
};

class HoverFeedback : public Component {
public:
    Ref<ScaleByZ> scaleByZ;
    HoverFeedbackTarget hoverTarget = HoverFeedbackTarget::Animal;
    float scaleStrength = 0.1f;
    AUTHORED(Component, scaleByZ, hoverTarget, scaleStrength)

    bool canHover = true;  // false: doesn't react to a held pet, for example because the toy is occupied
    bool IsHovering() const { return hovering; }
    // Makes the object swell for a moment, as a reaction to a tap.
    void Swell() { swellsOnce = true; }
    // Whether the player holds a character of the kind `target` over this object.
    static bool IsHeldOver(const SceneObject& object, HoverFeedbackTarget target);
    TouchShape* Shape() const { return Get<TouchShape>(); }

protected:
    void OnCreate() override;
    void OnUpdate() override;
    virtual void UpdateScale(float smoothScale);

    float startZScale = 1;

private:
    bool hovering = false, swellsOnce = false;
    float animationTime = 0, smoothScale = 0, scaleVelocity = 0;
};

// Belongs on each seat of an object with several seats. `ScaleByZWithMultipleHoverFeedbacks` belongs on the object
// itself, and scales it.
class MultipleHoverFeedback : public HoverFeedback {
public:
    AUTHORED(HoverFeedback)

    float ScaleMultiplier = 1;
    Event<MultipleHoverFeedback&> OnUpdatedScale;

protected:
    void OnStart() override;
    void UpdateScale(float smoothScale) override;

private:
    float prevScaleMultiplier = -1;
};

// For an object with several places for pets. The object swells while the player holds a pet over any of them.
class ScaleByZWithMultipleHoverFeedbacks : public ScaleByZ {
public:
    std::vector<Ref<MultipleHoverFeedback>> hoverFeedbacks;
    AUTHORED(ScaleByZ, hoverFeedbacks)

protected:
    void OnCreate() override;
    void OnEnable() override;
    void OnDisable() override;

private:
    void UpdateScaleMultiplier(MultipleHoverFeedback& feedback);
};
