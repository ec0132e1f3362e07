// A little scene that the fairy girl plays with a pet, step by step. Each is a file in data/FairyScenes.
#pragma once

#include "game/pets/fairy/FairyGirlAnimationsData.h"
#include "game/pets/figures/AnimationNames.h"

// Her part in a step. Without an animation she goes on with the last one, or leaves.
struct FairyAnim {
    std::vector<FairyGirlAnimName> animations;  // one; several to draw from; or one for each facing
    bool loopAnim = false, randomAnim = false, stopInteracting = false;
    RECORD(animations, loopAnim, randomAnim, stopInteracting)

    std::optional<FairyGirlAnimName> TryGetAnimation(Direction facing, FairyGirlAnimationsData& figure) const;
};

struct ZumbleAnimationWithTrack {
    ZumbleAnimation animation = ZumbleAnimation::BodyIdle01;
    AnimationTrack track = AnimationTrack::Body;
    RECORD(animation, track)
};

// The pet's part: all of these together, or one of them by chance.
struct UnicornAnim {
    std::vector<ZumbleAnimationWithTrack> animations;
    bool loopAnim = false, randomAnim = false;
    RECORD(animations, loopAnim, randomAnim)

    std::vector<ZumbleAnimationWithTrack> Animations() const;
};

// What ends a step: her clip, the clip of the pet's body, or the clock.
enum class InteractionCallbackType { FairyAnim, UnicornAnim, Time };

struct FairyInteractionStep {
    std::string interactionName;  // for whoever reads the file
    FairyAnim fairyAnim;
    UnicornAnim unicornAnim;
    InteractionCallbackType callbackType = InteractionCallbackType::FairyAnim;
    float animTime = 0;
    RECORD(interactionName, fairyAnim, unicornAnim, callbackType, animTime)
};

enum class SpecialFairyEffect { None, HairColorChange };

struct FairyInteractionWithUnicorn : DataFile<FairyInteractionWithUnicorn> {
    Vector3 fairyOffset{0};                         // from the pet to her, before the room's pet scale
    Direction fairyDirection = Direction::Neutral;  // Neutral: on the side to which the pet looks
    std::vector<FairyInteractionStep> interactionSteps;
    AnimalState stateAfterInteraction = AnimalState::Waiting;  // the pet's
    SpecialFairyEffect fairyEffect = SpecialFairyEffect::None;
    int stepIndex = 0;  // with which the effect comes
    RECORD(fairyOffset, fairyDirection, interactionSteps, stateAfterInteraction, fairyEffect, stepIndex)

    SpecialFairyEffect TryGetSpecialEffect(int step) const {
        return step == stepIndex ? fairyEffect : SpecialFairyEffect::None;
    }
};
