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

    bool canHover = true;  // false: never swells, for example because a pet is in the toy
    bool IsHovering() const { return hovering; }
    // Makes the object swell once, as if the player had held a pet over it for a moment.
    void Swell() { swellsOnce = true; }
    // Whether the player holds a pet or the fairy girl, as `target` says, over the object's touch shape.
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

// Used when an object has several places for pets, such as the seats of a machine. Each place only reports the size
// that it wants, and `ScaleByZWithMultipleHoverFeedbacks` scales the object.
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

// Scales an object with several places for pets to the largest size that one of the places wants.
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
