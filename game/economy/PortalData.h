// Settings of the portal, used by the portal itself, the hunt for tunes, the shop, and the games that pay tunes. There
// is one file, data/PortalData.json; a field `std::shared_ptr<PortalData>` refers to it as "PortalData".
#pragma once

#include "engine/scene/NeededAsset.h"
#include "game/economy/UnicornSpawnData.h"

struct PortalData : DataFile<PortalData> {
    // The two pets that open the locks of the portal's box when they reach this stage.
    NeededAsset<UnicornSpawnData> unlockAfterAnimal1, unlockAfterAnimal2;
    AnimalLifeTypes unlockAfterAnimalLifeType = AnimalLifeTypes::Adult;
    UnicornTypes spawnEgg = UnicornTypes::None;  // the locked egg that is bought with tunes
    int tunesPrice = 0;                          // price of that egg
    // Levels of the portal's jumping game: when the portal opens, when the hunt for tunes begins, and the changes after
    // a won and a lost game.
    int initialPortalJumperDifficultyLevel = 1, initialPortalJumperStarDifficultyLevel = 1;
    int jumperDifficultyIncreasePerWin = 1, jumperDifficultyDecreasePerLose = 1;
    int spawnTuneInBasketballLevel = 1;
    int boxUnlockBonusCoins = 0;
    RECORD(unlockAfterAnimal1, unlockAfterAnimal2, unlockAfterAnimalLifeType, spawnEgg, tunesPrice,
           initialPortalJumperDifficultyLevel, initialPortalJumperStarDifficultyLevel, jumperDifficultyIncreasePerWin,
           jumperDifficultyDecreasePerLose, spawnTuneInBasketballLevel, boxUnlockBonusCoins)
};
