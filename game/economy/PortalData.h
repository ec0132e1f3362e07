// Settings of the portal, and of the tunes with which the player buys the portal's locked egg. They are in
// data/PortalData.json; a field `std::shared_ptr<PortalData>` refers to them as "PortalData".
#pragma once

#include "engine/scene/NeededAsset.h"
#include "game/economy/UnicornSpawnData.h"

struct PortalData : DataFile<PortalData> {
    // The two pets that open the locks of the portal's box, and the stage that they must have reached.
    NeededAsset<UnicornSpawnData> unlockAfterAnimal1, unlockAfterAnimal2;
    AnimalLifeTypes unlockAfterAnimalLifeType = AnimalLifeTypes::Adult;
    UnicornTypes spawnEgg = UnicornTypes::None;  // the locked egg that is bought with tunes
    int tunesPrice = 0;                          // price of the locked egg, in tunes
    // Levels of the portal's jumping game: the level when the portal opens, the level when the player begins to collect
    // tunes, and by how much the level changes after a won or lost game.
    int initialPortalJumperDifficultyLevel = 1, initialPortalJumperStarDifficultyLevel = 1;
    int jumperDifficultyIncreasePerWin = 1, jumperDifficultyDecreasePerLose = 1;
    int spawnTuneInBasketballLevel = 1;
    int boxUnlockBonusCoins = 0;
    RECORD(unlockAfterAnimal1, unlockAfterAnimal2, unlockAfterAnimalLifeType, spawnEgg, tunesPrice,
           initialPortalJumperDifficultyLevel, initialPortalJumperStarDifficultyLevel, jumperDifficultyIncreasePerWin,
           jumperDifficultyDecreasePerLose, spawnTuneInBasketballLevel, boxUnlockBonusCoins)
};
