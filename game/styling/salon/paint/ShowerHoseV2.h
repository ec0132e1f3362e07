// The shower that washes body paint off. The player pulls it down and sideways, and water runs while it is held.
#pragma once

#include "engine/draw/particles/Particles.h"
#include "game/core/touch/InteractiveObject.h"

// The steam of the shower. The longer the water runs, the larger the steam's particles become, and the longer they
// last.
struct SteamSettings {
    Needed<Particles> steamParticles;
    float loopTimeTrigger = 2;  // seconds until the steam is thickest
    float targetLifetime = 2, targetMaxSize = 2;
    RECORD(steamParticles, loopTimeTrigger, targetLifetime, targetMaxSize)

    void Set(float loopTime) const;
};

class ShowerHoseV2 : public DraggableObject {
public:
    Needed<Particles> waterParticles;
    SteamSettings steamParticleSettings;
    float timeToApply = 2.5f;
    float horizontalDragRange = 5, maxYDrag = 5;
    AUTHORED(DraggableObject, waterParticles, steamParticleSettings, timeToApply, horizontalDragRange, maxYDrag)

    Event<> OnWashBegin, OnWashEnd;
    // Raised in each frame after the water has run for `timeToApply` seconds, until the player releases the shower.
    Event<> OnWashComplete;

    void ForceRelease() { EndDragging(); }

protected:
    void OnUpdate() override;
    void OnDisable() override;
    void BeginDragging(Vector3 point) override;
    void HandleDragging(Vector3 screenPoint) override;
    void EndDragging() override;

private:
    void BeginWaterEffects();
    void EndWaterEffects();

    float currentSprayTime = 0;
};
