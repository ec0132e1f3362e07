// Blows a bubble round its pet, which floats away in it until it bursts, by itself or under the player's finger. Then
// the pet falls. The machine's own clip says when the bubble rises, so out of view it keeps the pet waiting.
#pragma once

#include "engine/audio/Voice.h"
#include "engine/scene/Curve.h"
#include "game/world/figures/ToyAnimations.h"
#include "game/world/toys/ToyBase.h"

class ToyBubbleMachine : public ToyBase {
public:
    Needed<ToyAnimations> animList;
    Needed<SceneObject> bubbleObject, bubbleEffect;
    float flyingTime = 5;
    std::vector<Curve> flyingCurves;          // heights over the flight, of which chance picks one
    float height = 1, length = 5, zPos = -2;  // of the flight: upwards, sideways and in depth
    int popCount = 3;                         // touches that burst it
    AUTHORED(ToyBase, animList, bubbleObject, bubbleEffect, flyingTime, flyingCurves, height, length, zPos, popCount)

    void OnTouch(const TouchRef& touch) override;
    void BeginRemove() override {}
    void EndRemove() override;

protected:
    void OnStart() override;
    void BeginEquip() override;
    void EndEquip() override;
    void EquippedUpdate() override;
    void BeginToyAnimation() override;
    void StopToyAnimation() override;

private:
    Sequence Blow();
    void LetRise();
    void PopBubble();

    Vector3 snapPositionStart{0};
    Ref<SceneObject> bubble;
    SequenceHandle blowing;
    Voice src;
    bool bubbleIsReady = false;  // it flies
    Curve selectedCurve;
    float flyingTimer = 0, dir = 1;
    int popCounter = 0;
};
