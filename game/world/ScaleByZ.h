// Scales objects by their depth: the farther back, the smaller. They also swell slightly while the player holds
// something over them that they can take.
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

// Marks the fairy girl, for targets that react only to her.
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

    bool canHover = true;  // false while the owner is busy
    bool IsHovering() const { return hovering; }
    // Swells once, as if something had been held over it for a moment.
    void Swell() { swellsOnce = true; }
    // Whether the player holds an object of this kind over the object's touch shape.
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

// For one of several places on the same object, such as the seats of a machine: reports the wanted size instead of
// scaling the object.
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

// Uses the largest size that its places report.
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
