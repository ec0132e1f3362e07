// Settings of the portal, loaded from data/PortalData.json.
#pragma once

#include "engine/scene/NeededAsset.h"
#include "game/economy/UnicornSpawnData.h"

struct PortalData : DataFile<PortalData> {
    // The locks of the portal's box open when these two pets are grown up.
    NeededAsset<UnicornSpawnData> unlockAfterAnimal1, unlockAfterAnimal2;
    AnimalLifeTypes unlockAfterAnimalLifeType = AnimalLifeTypes::Adult;
    UnicornTypes spawnEgg = UnicornTypes::None;  // the portal's locked egg
    int tunesPrice = 0;  // price of the locked egg in tunes, which are music notes that the player collects
    // Difficulty of the portal's jumping game: at first, and after the portal's egg has appeared (`Star`).
    int initialPortalJumperDifficultyLevel = 1, initialPortalJumperStarDifficultyLevel = 1;
    int jumperDifficultyIncreasePerWin = 1, jumperDifficultyDecreasePerLose = 1;
    int spawnTuneInBasketballLevel = 1;
    int boxUnlockBonusCoins = 0;
    RECORD(unlockAfterAnimal1, unlockAfterAnimal2, unlockAfterAnimalLifeType, spawnEgg, tunesPrice,
           initialPortalJumperDifficultyLevel, initialPortalJumperStarDifficultyLevel, jumperDifficultyIncreasePerWin,
           jumperDifficultyDecreasePerLose, spawnTuneInBasketballLevel, boxUnlockBonusCoins)
};
