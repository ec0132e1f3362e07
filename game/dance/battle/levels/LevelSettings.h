// What a level of the dance battle is made of. Moves lie in data/DancingV2/Moves and are named by their file; the
// hand-made levels lie in data/DancingV2/LevelSettings.
#pragma once

#include "engine/audio/SoundClip.h"
#include "engine/draw/Artwork.h"
#include "engine/scene/Assets.h"
#include "game/core/save/PetTypes.h"
#include "game/pets/figures/AnimationNames.h"

namespace DancingMinigameV2 {

struct Move : DataFile<Move> {
    static constexpr std::string_view FOLDER = "data/DancingV2/Moves";

    int id = 0;  // of its button
    std::shared_ptr<Artwork> icon;
    Color color;  // of the tutorial's hint
    ZumbleAnimation danceMove = ZumbleAnimation::DanceMove01;
    float animationSpeed = 1;
    // It is finished after so many further plays, which loop or not; or else after a time of its own.
    int repeatCount = 0;
    bool loop = true;
    bool useCustomTime = false;
    float animationTime = 0;
    std::shared_ptr<SoundClip> soundEffect;  // when it ends a freestyle sequence; may be none
    RECORD(id, icon, color, danceMove, animationSpeed, repeatCount, loop, useCustomTime, animationTime, soundEffect)
};

using MoveRef = std::shared_ptr<Move>;
using Moves = std::vector<MoveRef>;  // a sequence, in the order in which it is tapped

struct LevelSettings : DataFile<LevelSettings> {
    std::string LevelName;
    int LevelNumber = 0;  // from 1, without gaps
    bool UseAnalytics = false;
    bool TutorialLevel = false;  // a hint sits on the right button
    int CoinsCount = 0;
    // One budget of seconds for both phases, which each spends at its own speed.
    float Time = 60, FreestyleTimerSpeed = 1, EpicMomentTimerSpeed = 1;
    UnicornTypes PlayerSkinType = UnicornTypes::SmallPinky, OpponentSkinType = UnicornTypes::SmallBlue;
    std::vector<Moves> FreestyleSequences, EpicMomentSequences;
    Moves MoveUsedInLevel;  // the buttons, from left to right
    RECORD(LevelName, LevelNumber, UseAnalytics, TutorialLevel, CoinsCount, Time, FreestyleTimerSpeed,
           EpicMomentTimerSpeed, PlayerSkinType, OpponentSkinType, FreestyleSequences, EpicMomentSequences,
           MoveUsedInLevel)

    bool GeneratedLevel = false;

    // Why it can't be played; empty if it can.
    std::string Fault() const;
};

inline std::string NameOfLevel(int number) {
    return "Level " + std::to_string(number);
}

}  // namespace DancingMinigameV2
