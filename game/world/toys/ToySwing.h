// A playground swing. Its rider jumps off after a few swings back and forth.
#pragma once

#include "engine/audio/SoundClip.h"
#include "game/world/toys/ToyBase.h"

class ToySwing : public ToyBase {
public:
    float maxAngles = 30;
    float timeToReachPeak = 1;       // seconds for a quarter of a swing
    int minTimes = 1, maxTimes = 4;  // a ride has `minTimes` to `maxTimes - 1` swings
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

    float phase = 0, endPhase = 0;  // of the swing, in radians: now, and at the end of the ride
    bool reachedPeek = false;
};
