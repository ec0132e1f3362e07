// An interaction of the fairy girl with a pet: in each step, both play animations. Each interaction is a file in
// data/FairyScenes.
#pragma once

#include "game/pets/fairy/FairyGirlAnimationsData.h"
#include "game/pets/figures/AnimationNames.h"

// What the fairy girl does in one step of an interaction with a pet. If `animations` is empty, she continues her last
// animation, or leaves if `stopInteracting` is set.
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

// The pet's animations, for example one for its body and one for its face. With `randomAnim`, only one of them is
// played.
struct UnicornAnim {
    std::vector<ZumbleAnimationWithTrack> animations;
    bool loopAnim = false, randomAnim = false;
    RECORD(animations, loopAnim, randomAnim)

    std::vector<ZumbleAnimationWithTrack> Animations() const;
};

// Each step of the interaction ends with the fairy girl's animation, with the pet's body animation, or after `animTime`
// seconds.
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
    // `Neutral`: the fairy girl stands in front of the pet. Otherwise she always stands at `fairyOffset`.
    Direction fairyDirection = Direction::Neutral;
    std::vector<FairyInteractionStep> interactionSteps;
    AnimalState stateAfterInteraction = AnimalState::Waiting;  // the pet's state after the interaction
    SpecialFairyEffect fairyEffect = SpecialFairyEffect::None;
    int stepIndex = 0;  // index of the interaction step with which `fairyEffect` starts
    RECORD(fairyOffset, fairyDirection, interactionSteps, stateAfterInteraction, fairyEffect, stepIndex)

    SpecialFairyEffect TryGetSpecialEffect(int step) const {
        return step == stepIndex ? fairyEffect : SpecialFairyEffect::None;
    }
};
