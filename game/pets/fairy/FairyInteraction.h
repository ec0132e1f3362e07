// An interaction of the fairy girl with a pet: in each step, both play animations. Each interaction is a file in
// data/FairyScenes.
#pragma once

#include "game/pets/fairy/FairyGirlAnimationsData.h"
#include "game/pets/figures/AnimationNames.h"

// The fairy girl's part in a step. If `animations` is empty, she continues her last animation, or leaves if
// `stopInteracting` is set.
struct FairyAnim {
    // A single animation, one animation for each direction, or a list from which `randomAnim` picks one.
    std::vector<FairyGirlAnimName> animations;
    bool loopAnim = false, randomAnim = false, stopInteracting = false;
    RECORD(animations, loopAnim, randomAnim, stopInteracting)

    std::optional<FairyGirlAnimName> TryGetAnimation(Direction facing, FairyGirlAnimationsData& figure) const;
};

struct ZumbleAnimationWithTrack {
    ZumbleAnimation animation = ZumbleAnimation::BodyIdle01;
    AnimationTrack track = AnimationTrack::Body;
    RECORD(animation, track)
};

// The pet's part in a step: it plays all of these animations together, or a random one of them if `randomAnim` is set.
struct UnicornAnim {
    std::vector<ZumbleAnimationWithTrack> animations;
    bool loopAnim = false, randomAnim = false;
    RECORD(animations, loopAnim, randomAnim)

    std::vector<ZumbleAnimationWithTrack> Animations() const;
};

// What ends a step: the end of the fairy girl's clip, the end of the pet's body clip, or `animTime` seconds.
enum class InteractionCallbackType { FairyAnim, UnicornAnim, Time };

struct FairyInteractionStep {
    std::string interactionName;  // description for people who edit the file; not used by the game
    FairyAnim fairyAnim;
    UnicornAnim unicornAnim;
    InteractionCallbackType callbackType = InteractionCallbackType::FairyAnim;
    float animTime = 0;
    RECORD(interactionName, fairyAnim, unicornAnim, callbackType, animTime)
};

enum class SpecialFairyEffect { None, HairColorChange };

struct FairyInteractionWithUnicorn : DataFile<FairyInteractionWithUnicorn> {
    Vector3 fairyOffset{0};  // from the pet to the fairy girl, before scaling with the room's `SceneScaleMultiplier`
    // `Neutral`: the fairy girl stands on the side to which the pet looks. Otherwise `fairyOffset` determines her side.
    Direction fairyDirection = Direction::Neutral;
    std::vector<FairyInteractionStep> interactionSteps;
    AnimalState stateAfterInteraction = AnimalState::Waiting;  // the pet's state after the interaction
    SpecialFairyEffect fairyEffect = SpecialFairyEffect::None;
    int stepIndex = 0;  // index of the step with which the effect starts
    RECORD(fairyOffset, fairyDirection, interactionSteps, stateAfterInteraction, fairyEffect, stepIndex)

    SpecialFairyEffect TryGetSpecialEffect(int step) const {
        return step == stepIndex ? fairyEffect : SpecialFairyEffect::None;
    }
};
