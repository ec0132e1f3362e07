// The fairy girl's animations with their tracks, sounds and particles. All her figures share this data, which is loaded
// from data/FairyGirlMoves.json.
#pragma once

#include <optional>

#include "engine/audio/Audio.h"
#include "engine/scene/Assets.h"
#include "game/core/save/PetTypes.h"

// The fairy girl's clips have the same names as these values.
// clang-format off
enum class FairyGirlAnimName {
    Dance_BowDown, Dance_JumpMirk, Dance_TwistHands, Dance_Waving, Interactions_DragLeft, Interactions_DragRight,
    Movement_WalkLeft, Movement_WalkRight, Movement_FlyLeft, Movement_FlyRight, Movement_LandRight, Movement_LandLeft,
    Movement_TakeOffRight, Movement_TakeOffLeft, Idle_Floating, Idle_SittingWave, Idle_SittingWavingHand, Idle_Standing,
    Dance_PeaceSign, Dance_ThrowHandsUp, Interactions_BlowSparklesLeft, Interactions_BlowSparklesRight,
    Interactions_FlyingEatHumanCookie, Interactions_FlyingEatStarCookie, Interactions_FlyingEatDefault,
    Interactions_StandingEatHumanCookie, Interactions_StandingEatStarCookie, Interactions_StandingEatDefault,
    HairColoring_ShakeHair, HairColoring_HairBlue, HairColoring_HairGreen, HairColoring_HairHotPink,
    HairColoring_HairPastelPink, HairColoring_HairOrange, Empty, Dance_Idle, Dance_Celebrate, HairColoring_RemovingLoop,
    HairColoring_RemoveComplete, HairColoring_ReactionOneHand, HairColoring_ReactionBothHands, DressupReaction_Dress,
    DressupReaction_Shoes, DressupReaction_Necklace, Idle_FloatingSideways, Idle_SittingYawning, Movement_StandUp,
    Movement_SitDown,
};

enum class FairyGirlAnimationBundleName {
    IdlesInAir, IdlesSitting, IdlesOnGround, Dances, Dragging, HairColorReactions, ActivityIdleClickReactions,
    DressUpDressReactions, DressUpShoesReactions, DressUpNecklacesReactions,
};
// clang-format on

enum class CharacterParticlesType { None, FlySparkles, Glitter };

struct WeightedAudioClip {
    std::shared_ptr<SoundClip> clip;  // null: no sound is played if this entry is picked
    int weight = 1;
    RECORD(clip, weight)

    // Picks a clip at random by weight. Returns null if all weights are 0.
    static std::shared_ptr<SoundClip> GetRandomAudioClip(const std::vector<WeightedAudioClip>& clips);
};

struct FairyGirlAnimation {
    FairyGirlAnimName animName = FairyGirlAnimName::Empty;
    int trackIndex = 0;
    std::vector<WeightedAudioClip> soundsToPlay;
    CharacterParticlesType particlesType = CharacterParticlesType::None;
    Direction direction = Direction::Neutral;  // the side to which the fairy girl looks in this clip
    RECORD(animName, trackIndex, soundsToPlay, particlesType, direction)
};

struct WeightedFairyAnimation {
    FairyGirlAnimName animation = FairyGirlAnimName::Empty;
    int weight = 100;
    RECORD(animation, weight)
};

// A group of similar animations, for example for idling in the air.
class FairyGirlAnimationsBundle {
public:
    FairyGirlAnimationBundleName bundleName = FairyGirlAnimationBundleName::IdlesInAir;
    std::vector<WeightedFairyAnimation> animations;
    RECORD(bundleName, animations)

    std::optional<FairyGirlAnimName> GetWeightedAnimation();
    std::optional<FairyGirlAnimName> GetNextAnimation();
    std::optional<FairyGirlAnimName> GetPreviousAnimation() const;

private:
    size_t animIndex = 0;  // index of the latest animation; shared by all figures of the fairy girl
};

struct FairyGirlMoves : DataFile<FairyGirlMoves> {
    std::vector<FairyGirlAnimation> singleAnimations;
    std::vector<FairyGirlAnimationsBundle> bundledAnimations;
    RECORD(singleAnimations, bundledAnimations)
};
