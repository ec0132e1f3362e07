// Where the pattern comes from: each floats in a bubble, and the one that is dropped into the slot is sprayed. It
// trembles more and more meanwhile, bursts, and is back at its place.
#pragma once

#include "engine/draw/particles/Particles.h"
#include "game/core/touch/InteractiveObject.h"
#include "game/styling/ClothesKinds.h"
#include "game/styling/salon/paint/ObjectShake.h"

// Turns and pulses at the slot while a bubble is on its way, and by itself now and then.
class PatternHint : public Component {
public:
    float rotationSpeed = 100;  // degrees a second
    float pulsationSpeed = 1, pulsationIntensity = 0.2f;
    float afkTime = 7;  // seconds until it shows by itself
    AUTHORED(Component, rotationSpeed, pulsationSpeed, pulsationIntensity, afkTime)

    static constexpr float LIMITED_PULSE_TIME = 3;

    void ShowHint(bool limited);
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
    Needed<Renderer> glow;  // on an object below; shines in the slot
    Needed<ObjectShake> shake;
    AUTHORED(DraggableObject, pattern, snapRadius, glow, shake)

    Event<> OnDragBegin, OnDragEnd;

    void ResetToInitialPos();  // at once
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

// The slot. It needs a touch shape beside it.
class BPPatternContainer : public Component {
public:
    Needed<SceneObject> snapPos;
    Needed<Particles> consumeParticles;
    std::vector<Ref<BPPatternBubble>> patterns;
    Needed<PatternHint> hint;
    AUTHORED(Component, snapPos, consumeParticles, patterns, hint)

    BodyPatterns CurrentPattern() const { return currentBubble ? currentBubble->pattern : BodyPatterns::Default; }
    void Equip(BPPatternBubble& bubble);  // one that is there already goes home

    // --- While the pet is sprayed no bubble can be moved
    void BeginApplying();
    void UpdateProgress(float frac);
    void Consume();
    void StopApplying();

protected:
    void OnCreate() override;

private:
    void OnBubbleLifted(const BPPatternBubble& bubble);
    Sequence Snapping();
    void SendHome();
    void Remove();

    Ref<BPPatternBubble> currentBubble;
    SequenceHandle snapRoutine;
};
