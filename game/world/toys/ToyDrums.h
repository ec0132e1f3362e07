// The pet hops from drum to drum by itself, and each touch adds a hop.
#pragma once

#include "game/core/sound/SoundController.h"
#include "game/world/toys/HoppingToy.h"

class ToyDrums : public HoppingToy {
public:
    // The animator has a clip of the same name for each, in which its drum gives way.
    std::vector<Ref<SceneObject>> drumPositions;
    int minJumps = 2, maxJumps = 5;  // at first, without the upper end; no more than that wait at any time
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
