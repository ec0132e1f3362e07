// A swing. A ride consists of whole swings and ends at the front.
#pragma once

#include "engine/audio/SoundClip.h"
#include "game/world/toys/ToyBase.h"

class ToySwing : public ToyBase {
public:
    float maxAngles = 30;
    float timeToReachPeak = 1;       // seconds for a quarter of a swing
    int minTimes = 1, maxTimes = 4;  // number of swings per ride; always less than `maxTimes`
    Needed<SceneObject> swingPivot;
    std::vector<std::shared_ptr<SoundClip>> swingSounds;
    AUTHORED(ToyBase, maxAngles, timeToReachPeak, minTimes, maxTimes, swingPivot, swingSounds)

    void BeginRemove() override;

protected:
    void BeginEquip() override;
    void EndEquip() override;
    void EquippedUpdate() override;
    bool TakesOnlyPets() const override { return false; }

private:
    void Swing();

    float timer = 0, swingTime = 0;  // current and final phase of the swing, in radians
    bool reachedPeek = false;
};
