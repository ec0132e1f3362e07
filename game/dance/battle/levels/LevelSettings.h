// A level of the dance battle. Moves are files in data/DancingV2/Moves and are referenced by their file names; the
// hand-made levels are in data/DancingV2/LevelSettings.
#pragma once

#include "engine/audio/SoundClip.h"
#include "engine/draw/Artwork.h"
#include "engine/scene/Assets.h"
#include "game/core/save/PetTypes.h"
#include "game/pets/figures/AnimationNames.h"

namespace DancingMinigameV2 {

struct Move : DataFile<Move> {
    static constexpr std::string_view FOLDER = "data/DancingV2/Moves";

    int id = 0;  // the button for this dance move has the same id
    std::shared_ptr<Artwork> icon;
    Color color;  // colour of the tutorial's particles for this move
    ZumbleAnimation danceMove = ZumbleAnimation::DanceMove01;
    float animationSpeed = 1;
    // The clip is played once, and then repeated `repeatCount` times. If `useCustomTime` is true, the move ends after
    // `animationTime` seconds instead.
    int repeatCount = 0;
    bool loop = true;  // has no effect if `repeatCount` is 0
    bool useCustomTime = false;
    float animationTime = 0;
    std::shared_ptr<SoundClip> soundEffect;  // played if the move ends a freestyle sequence; may be null
    RECORD(id, icon, color, danceMove, animationSpeed, repeatCount, loop, useCustomTime, animationTime, soundEffect)
};

using MoveRef = std::shared_ptr<Move>;
using Moves = std::vector<MoveRef>;

struct LevelSettings : DataFile<LevelSettings> {
    std::string LevelName;
    int LevelNumber = 0;  // starts at 1; levels must not skip a number
    bool UseAnalytics = false;
    bool TutorialLevel = false;  // particles mark the button that must be tapped next
    int CoinsCount = 0;
    // `Time` is the time for both phases together, in seconds. The speeds determine how fast it runs in each phase.
    float Time = 60, FreestyleTimerSpeed = 1, EpicMomentTimerSpeed = 1;
    UnicornTypes PlayerSkinType = UnicornTypes::SmallPinky, OpponentSkinType = UnicornTypes::SmallBlue;
    std::vector<Moves> FreestyleSequences, EpicMomentSequences;
    Moves MoveUsedInLevel;  // the moves on the buttons, from left to right
    RECORD(LevelName, LevelNumber, UseAnalytics, TutorialLevel, CoinsCount, Time, FreestyleTimerSpeed,
           EpicMomentTimerSpeed, PlayerSkinType, OpponentSkinType, FreestyleSequences, EpicMomentSequences,
           MoveUsedInLevel)

    bool GeneratedLevel = false;

    // The reason why the level can't be played; empty if it can.
    std::string Fault() const;
};

inline std::string NameOfLevel(int number) {
    return "Level " + std::to_string(number);
}

}  // namespace DancingMinigameV2
