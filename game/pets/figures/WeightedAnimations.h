// Clips that can stand for each other, some of them more often: "a pet that is asked to sit still plays one of these".
#pragma once

#include <span>
#include <string>
#include <vector>

#include "engine/system/Fields.h"
#include "game/pets/figures/AnimationNames.h"

// A clip and the track that it belongs on.
struct TrackClip {
    std::string name;
    int track = 0;
};

struct WeightedAni {
    std::string name;
    int weight = 1;
    bool playInToy = true;  // also while a toy holds the character
    RECORD(name, weight, playInToy)
};
// In files an entry is a record, or the clip's name alone.
FIELD_TRAITS(WeightedAni)

class WeightedAnimations {
public:
    AnimationTrack trackIndex = AnimationTrack::Body;
    std::vector<WeightedAni> anims;
    RECORD(trackIndex, anims)

    int Count() const { return int(anims.size()); }
    // By weight; the first one has one chance more than its weight.
    TrackClip GetRandom() const { return Clip(PickByWeight()); }
    // Regardless of weights, among those for toys; the outer ones come half as often as those between them.
    TrackClip RandomInToyOnlyAnim() const;
    // Beyond the end: the last one.
    TrackClip GetSpecific(int index) const { return Clip(index); }
    // -1: by weight.
    TrackClip Get(int index) const { return index == -1 ? GetRandom() : GetSpecific(index); }
    std::vector<TrackClip> GetSpecificAnims(std::span<const int> sequence) const;
    // Those of the other list first, then these, on this list's track.
    WeightedAnimations Chain(const WeightedAnimations& other) const;

private:
    TrackClip Clip(int index) const;
    int PickByWeight() const;
};
