// A list of alternative clips, of which one is chosen at random by weight.
#pragma once

#include <span>
#include <string>
#include <vector>

#include "engine/system/Fields.h"
#include "game/pets/figures/AnimationNames.h"

// A clip and its track.
struct TrackClip {
    std::string name;
    int track = 0;
};

struct WeightedAni {
    std::string name;
    int weight = 1;
    bool playInToy = true;  // may also be played while the pet is on a toy
    RECORD(name, weight, playInToy)
};
// In content files, an entry is a record or just the clip's name.
FIELD_TRAITS(WeightedAni)

class WeightedAnimations {
public:
    AnimationTrack trackIndex = AnimationTrack::Body;
    std::vector<WeightedAni> anims;
    RECORD(trackIndex, anims)

    int Count() const { return int(anims.size()); }
    // Chooses by weight; the first entry's weight counts as one more than it is.
    TrackClip GetRandom() const { return Clip(PickByWeight()); }
    // Chooses among the clips that may be played on a toy, ignoring weights. The first and the last of them have half
    // the probability of the others.
    TrackClip RandomInToyOnlyAnim() const;
    // For an index beyond the end, returns the last one.
    TrackClip GetSpecific(int index) const { return Clip(index); }
    // -1: chooses by weight.
    TrackClip Get(int index) const { return index == -1 ? GetRandom() : GetSpecific(index); }
    std::vector<TrackClip> GetSpecificAnims(std::span<const int> sequence) const;
    // The clips of the other list, followed by those of this list, on this list's track.
    WeightedAnimations Chain(const WeightedAnimations& other) const;

private:
    TrackClip Clip(int index) const;
    int PickByWeight() const;
};
