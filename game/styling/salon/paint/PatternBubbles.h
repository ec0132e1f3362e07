// The bubbles with the patterns of body paint. The player drops one into the dial, a holder that selects the pattern
// for the spray gun. While the pattern is sprayed, its bubble shakes more and more, bursts, and appears at its old
// place again.
#pragma once

#include "engine/draw/particles/Particles.h"
#include "game/core/touch/InteractiveObject.h"
#include "game/styling/ClothesKinds.h"
#include "game/styling/salon/paint/ObjectShake.h"

// A rotating image that shows the player where to drop a pattern bubble. It is switched off while the dial holds one.
class PatternHint : public Component {
public:
    float rotationSpeed = 100;  // degrees per second
    float pulsationSpeed = 1, pulsationIntensity = 0.2f;
    float afkTime = 7;  // seconds until a hidden hint appears again
    AUTHORED(Component, rotationSpeed, pulsationSpeed, pulsationIntensity, afkTime)

    static constexpr float LIMITED_PULSE_TIME = 3;

    void ShowHint(bool limited);  // `limited`: the hint disappears after `LIMITED_PULSE_TIME` seconds
    void HideHint();

protected:
    void OnStart() override;
    void OnUpdate() override;

private:
    enum class State { Hidden, Appearing, Pulsating } currentHintState = State::Hidden;
    bool limitedPulse = false;
    float currentAfkTime = 0, currentLimitedPulseTime = 0;
    Vector3 originalScale{1};
};

class BPPatternBubble : public DraggableObject {
public:
    BodyPatterns pattern = BodyPatterns::Default;
    float snapRadius = 0.6f;
    Needed<Renderer> glow;  // on a child object; visible while this pattern is selected for the spray gun
    Needed<ObjectShake> shake;
    AUTHORED(DraggableObject, pattern, snapRadius, glow, shake)

    Event<> OnDragBegin, OnDragEnd;

    void ResetToInitialPos();  // moves the bubble to its place without an animation
    void GlowEnable(bool on);

protected:
    void OnCreate() override;
    void BeginDragging(Vector3 point) override;
    void HandleDragging(Vector3 screenPoint) override;
    void EndDragging() override;

private:
    bool TryAssign();

    Vector3 initScale{1};
};

// The container, also called the dial, holds one bubble. The spray gun paints this bubble's pattern.
class BPPatternContainer : public Component {
public:
    Needed<SceneObject> snapPos;
    Needed<Particles> consumeParticles;
    std::vector<Ref<BPPatternBubble>> patterns;
    Needed<PatternHint> hint;
    AUTHORED(Component, snapPos, consumeParticles, patterns, hint)

    BodyPatterns CurrentPattern() const { return currentBubble ? currentBubble->pattern : BodyPatterns::Default; }
    void Equip(BPPatternBubble& bubble);  // puts the bubble into this holder; the previous bubble returns to its place

    // --- While the pet is sprayed, no bubble can be dragged.
    void BeginApplying();
    void UpdateProgress(float frac);
    void Consume();
    void StopApplying();

protected:
    void OnCreate() override;

private:
    void OnBubbleLifted(const BPPatternBubble& bubble);
    Sequence Snapping();
    void ReturnBubble();
    void Remove();

    Ref<BPPatternBubble> currentBubble;
    SequenceHandle snapRoutine;
};
