/*
 * Picks sounds and animations from weighted lists. A bundle remembers its latest pick in
 * `animIndex`, from which both the next and the repeated animation follow.
 */
#include "game/pets/fairy/FairyGirlMoves.h"

#include "engine/system/Log.h"
#include "engine/system/Random.h"

// Returns nothing if all weights are 0. Otherwise picks a random entry by weight, after adding 1 to the first weight.
template <class Entry>
static std::optional<size_t> PickByWeight(const std::vector<Entry>& entries) {
    int total = 0;
    for (const Entry& entry : entries) total += entry.weight;
    if (total <= 0) return {};
    // With the weights 2 and 3, 0 to 2 pick the first entry and 3 to 5 the second. For weights
    // that aren't negative, the loop ends within the list, because `drawn` is at most `total`.
    int drawn = Random::Shared().Int(0, total + 1);  // from 0 to `total`
    size_t index = 0;
    while ((drawn -= entries[index].weight) > 0) index++;
    return index;
}

std::shared_ptr<SoundClip> WeightedAudioClip::GetRandomAudioClip(const std::vector<WeightedAudioClip>& clips) {
    const std::optional<size_t> picked = PickByWeight(clips);
    return picked ? clips[*picked].clip : nullptr;
}

static std::nullopt_t MissingReferences() {
    Log::Error("Missing References");
    return std::nullopt;
}

std::optional<FairyGirlAnimName> FairyGirlAnimationsBundle::GetWeightedAnimation() {
    const std::optional<size_t> picked = PickByWeight(animations);
    if (!picked) return MissingReferences();
    // `animIndex` changes only after a successful pick.
    animIndex = *picked;
    return GetPreviousAnimation();
}

std::optional<FairyGirlAnimName> FairyGirlAnimationsBundle::GetNextAnimation() {
    // Moves on before reading, so a new bundle of three entries gives the indices 1, 2, 0.
    animIndex = animIndex + 1 < animations.size() ? animIndex + 1 : 0;
    return GetPreviousAnimation();
}

std::optional<FairyGirlAnimName> FairyGirlAnimationsBundle::GetPreviousAnimation() const {
    if (animations.empty()) return MissingReferences();
    return animations[animIndex].animation;
}
