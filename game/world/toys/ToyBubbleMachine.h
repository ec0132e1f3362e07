// Blows a bubble around its pet, which floats away in the bubble. After some time or a few touches the bubble bursts,
// and the pet falls. An event in the machine's clip starts the flight. The clip pauses while the machine is invisible,
// and the pet waits that long.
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
    std::vector<Curve> flyingCurves;          // the height over the time of the flight; a random curve is used
    float height = 1, length = 5, zPos = -2;  // how far the bubble flies upwards, sideways and in depth
    int popCount = 3;                         // number of touches that burst the bubble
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
    bool bubbleIsReady = false;  // the bubble is complete and flies away with the pet
    Curve selectedCurve;
    float flyingTimer = 0, dir = 1;
    int popCounter = 0;
};
