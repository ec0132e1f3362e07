// A pet hops from drum to drum, and each touch adds a hop.
#pragma once

#include "game/core/sound/SoundController.h"
#include "game/world/toys/HoppingToy.h"

class ToyDrums : public HoppingToy {
public:
    // The animator needs a clip for each of these drums, with the drum's name.
    std::vector<Ref<SceneObject>> drumPositions;
    // When the pet arrives, a random number of hops is queued: at least `minJumps` and fewer than `maxJumps`. Each
    // touch adds a hop while fewer than `maxJumps` are queued.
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
