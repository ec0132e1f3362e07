// A list of alternative clips from which one is picked at random by weight.
#pragma once

#include <span>
#include <string>
#include <vector>

#include "engine/system/Fields.h"
#include "game/pets/figures/AnimationNames.h"

// A clip and the track on which it is played.
struct TrackClip {
    std::string name;
    int track = 0;
};

struct WeightedAni {
    std::string name;
    int weight = 1;
    bool playInToy = true;  // the clip may also be played while the pet is on a toy
    RECORD(name, weight, playInToy)
};
// In content files, an entry can be a complete record, or only the clip's name.
FIELD_TRAITS(WeightedAni)

class WeightedAnimations {
public:
    AnimationTrack trackIndex = AnimationTrack::Body;
    std::vector<WeightedAni> anims;
    RECORD(trackIndex, anims)

    int Count() const { return int(anims.size()); }
    // Picks a clip at random by weight, after adding 1 to the first clip's weight.
    TrackClip GetRandom() const { return Clip(PickByWeight()); }
    // Picks one of the clips that may be played on a toy. Their weights are ignored. The first and the last of them are
    // picked less often, since a random position in the list is rounded.
    TrackClip RandomInToyOnlyAnim() const;
    // Returns the clip at this index, or the last clip if the index is too large.
    TrackClip GetSpecific(int index) const { return Clip(index); }
    // Returns the clip at this index. The index -1 picks one by weight.
    TrackClip Get(int index) const { return index == -1 ? GetRandom() : GetSpecific(index); }
    std::vector<TrackClip> GetSpecificAnims(std::span<const int> sequence) const;
    // Returns a list with the clips of `other`, followed by the clips of this list. All use this list's track.
    WeightedAnimations Chain(const WeightedAnimations& other) const;

private:
    TrackClip Clip(int index) const;
    int PickByWeight() const;
};
