/*
 * Chooses which animations the fairy girl and the pet play in one step of their interaction.
 */
#include "game/pets/fairy/FairyInteraction.h"

#include "game/core/utility/RandomHelper.h"

std::optional<FairyGirlAnimName> FairyAnim::TryGetAnimation(Direction facing, FairyGirlAnimationsData& figure) const {
    if (animations.empty()) return {};
    // A single animation is used whatever its direction. Several without `randomAnim` need one
    // that matches `facing`, else the result is empty.
    if (animations.size() == 1 || randomAnim) return RandomHelper::GetRandom(animations);
    for (const FairyGirlAnimName name : animations) {
        const FairyGirlAnimation* animation = figure.GetAnimationData(name);
        if (animation && animation->direction == facing) return name;
    }
    return {};
}

std::vector<ZumbleAnimationWithTrack> UnicornAnim::Animations() const {
    if (!randomAnim || animations.empty()) return animations;
    return {RandomHelper::GetRandom(animations)};
}
