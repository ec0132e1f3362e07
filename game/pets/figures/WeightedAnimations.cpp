/*
 * Draws clips from a weighted list and joins lists. Nearly all picks end in `Clip`, which turns an
 * index into a name and track.
 */
#include "game/pets/figures/WeightedAnimations.h"

#include <cmath>

#include "engine/system/Log.h"
#include "engine/system/Random.h"

static VisitFunction Fields(WeightedAni& ani) {
    return [&ani](FieldVisitor& visitor) { ani.VisitFields(visitor); };
}
// A plain text becomes the name, and the other fields keep their values.
void FieldTraits<WeightedAni>::Read(WeightedAni& value, const Json& json, FieldReader& reader) {
    if (!JsonValue::ReadText(json, value.name)) ReadFields(json, reader, Fields(value));
}
void FieldTraits<WeightedAni>::Write(const WeightedAni& value, Json& json) {
    WriteFields(json, Fields(const_cast<WeightedAni&>(value)));
}

int WeightedAnimations::PickByWeight() const {
    if (Count() < 2) return 0;
    int total = 1;
    for (const WeightedAni& ani : anims) total += ani.weight;
    // With weights 1 and 2, `total` is 4: drawing 0 or 1 gives the first clip, 2 or 3 the second.
    int drawn = Random::Shared().Int(0, total);
    for (int i = 0; i < Count(); i++)
        if ((drawn -= anims[i].weight) <= 0) return i;
    return 0;
}

TrackClip WeightedAnimations::Clip(int index) const {
    if (anims.empty()) {
        Log::Error("Animation array is empty. Returning empty string.");
        return {"", int(trackIndex)};
    }
    // Clamping also maps negative indexes to the first clip.
    return {anims[std::clamp(index, 0, Count() - 1)].name, int(trackIndex)};
}

TrackClip WeightedAnimations::RandomInToyOnlyAnim() const {
    std::vector<int> fitting;
    for (int i = 0; i < Count(); i++)
        if (anims[i].playInToy) fitting.push_back(i);
    if (fitting.empty()) return GetRandom();
    // Of three fitting clips, the middle one is picked about half of the time.
    return Clip(fitting[size_t(std::nearbyint(Random::Shared().Float(0, float(fitting.size() - 1))))]);
}

std::vector<TrackClip> WeightedAnimations::GetSpecificAnims(std::span<const int> sequence) const {
    std::vector<TrackClip> clips;
    for (const int index : sequence) clips.push_back(Clip(index));
    return clips;
}

WeightedAnimations WeightedAnimations::Chain(const WeightedAnimations& other) const {
    // The copy leaves both source lists unchanged.
    WeightedAnimations chain = other;
    chain.trackIndex = trackIndex;
    chain.anims.insert(chain.anims.end(), anims.begin(), anims.end());
    return chain;
}
