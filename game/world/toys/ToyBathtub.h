// A bath that lasts as long as its clip. Events in the clip switch foam and shower on and off.
#pragma once

#include "engine/audio/Voice.h"
#include "engine/draw/particles/Particles.h"
#include "game/world/figures/ToyAnimations.h"
#include "game/world/toys/ToyBase.h"

class ToyBathtub : public ToyBase {
public:
    Needed<ToyAnimations> animList;
    Needed<Particles> waterParticles, shampooParticles;
    Needed<SceneObject> waterPivot, shampooPivot;  // where the particle effects appear
    AUTHORED(ToyBase, animList, waterParticles, shampooParticles, waterPivot, shampooPivot)

    void EndRemove() override;

protected:
    void OnCreate() override;
    void EndEquip() override;
    void BeginToyAnimation() override;
    void StopToyAnimation() override;

private:
    void OnClipEvent(const std::string& event);

    Ref<Particles> shampoo, water;
    Voice splashing;
};
