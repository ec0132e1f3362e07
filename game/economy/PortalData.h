// What is settled about the portal, for the portal itself, the hunt for tunes, the shop and the games that pay tunes.
// There is one, data/PortalData.json: a field `std::shared_ptr<PortalData>` is authored as "PortalData".
#pragma once

#include "engine/scene/NeededAsset.h"
#include "game/economy/UnicornSpawnData.h"

struct PortalData : DataFile<PortalData> {
    // The two pets that open the locks of its box, once they have grown so far.
    NeededAsset<UnicornSpawnData> unlockAfterAnimal1, unlockAfterAnimal2;
    AnimalLifeTypes unlockAfterAnimalLifeType = AnimalLifeTypes::Adult;
    UnicornTypes spawnEgg = UnicornTypes::None;  // the locked egg
    int tunesPrice = 0;                          // of that egg
    // The level of its jumping game: when it opens, when the hunt begins, and the steps after each game.
    int initialPortalJumperDifficultyLevel = 1, initialPortalJumperStarDifficultyLevel = 1;
    int jumperDifficultyIncreasePerWin = 1, jumperDifficultyDecreasePerLose = 1;
    int spawnTuneInBasketballLevel = 1;
    int boxUnlockBonusCoins = 0;
    RECORD(unlockAfterAnimal1, unlockAfterAnimal2, unlockAfterAnimalLifeType, spawnEgg, tunesPrice,
           initialPortalJumperDifficultyLevel, initialPortalJumperStarDifficultyLevel, jumperDifficultyIncreasePerWin,
           jumperDifficultyDecreasePerLose, spawnTuneInBasketballLevel, boxUnlockBonusCoins)
};
