// A pet hops from drum to drum, and each touch adds a hop.
#pragma once

#include "game/core/sound/SoundController.h"
#include "game/world/toys/HoppingToy.h"

class ToyDrums : public HoppingToy {
public:
    // For each of these drums, the animator needs a clip with the drum's name, in which the drum is pressed.
    std::vector<Ref<SceneObject>> drumPositions;
    // A ride begins with at least `minJumps` and less than `maxJumps` hops. `maxJumps` also limits the number of
    // waiting hops.
    int minJumps = 2, maxJumps = 5;
    SoundClips drumSounds;
    AUTHORED(HoppingToy, drumPositions, minJumps, maxJumps, drumSounds)

    void OnTouch(const TouchRef& touch) override;

protected:
    void EndEquip() override;
    void BeginToyAnimation() override;
    void OnLanded(SceneObject& place) override;

private:
    void QueueAnyDrum();
};
