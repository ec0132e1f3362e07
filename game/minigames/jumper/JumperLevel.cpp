#include "game/minigames/jumper/JumperLevel.h"

#include "game/core/save/PlayerDataManager.h"
#include "game/core/save/TempDataManager.h"
#include "game/economy/PortalData.h"
#include "game/minigames/ToyGift.h"
#include "game/world/World.h"

namespace Jumper {

int JumperLevel::ToyLevels() {
    // One toy, the swing, isn't won in a level: the player gets it when the first pet grows up.
    return ToyGift::PlaceCount() - 1;
}

JumperLevel JumperLevel::Next(JumperPresetTypes preset, std::span<const int> levelDistances, const PortalData& portal) {
    const int count = int(levelDistances.size());
    JumperLevel level{preset, std::max(0, PlayerDataManager::GetCurrentPresetJumperLevel(preset))};
    level.coinSpawnChance = 0.25f * (1 - 0.7f * float(level.jumperLevel / count));
    if (TempDataManager::Data().CollectingTunesInMinigame) {
        level.giftType = JumperGiftType::Tune;
        return level;
    }

    const bool isPortal = preset == JumperPresetTypes::Portal;
    level.leadsToTune = isPortal && PlayerDataManager::AnimalExists(portal.spawnEgg);
    // In the normal game, check `MinigameLevel` rather than `jumperLevel`, which is the portal's level while
    // `PortalState` is `SpawnTune`.
    level.isCustomLevel = isPortal ? PlayerDataManager::SpawnedPortalLockedEgg() || level.leadsToTune
                                   : PlayerDataManager::MinigameLevel() >= ToyLevels();
    if (level.isCustomLevel) return level;

    if (isPortal) level.giftType = JumperGiftType::PortalEgg;
    level.levelTopRow = levelDistances[std::min(level.jumperLevel, count - 1)];
    level.lastLevelDistance = levelDistances.back();
    return level;
}

void JumperLevel::AddGift() const {
    TempData& run = TempDataManager::Data();
    if (giftType == JumperGiftType::Tune) {
        PlayerDataManager::AddTunes(1);
        run.AreTuneGamesSet = false;
        if (PlayerDataManager::PortalState() != PortalStates::Unavailable)
            PlayerDataManager::PortalState.Set(PortalStates::SpawnCoins);
        return;
    }
    if (giftType == JumperGiftType::Gift) AddGiftBox();
    if (giftType == JumperGiftType::PortalEgg || leadsToTune)
        PlayerDataManager::PortalState.Set(PortalStates::SpawnTune);
    run.LastRoom = Scenes::Room;  // return to the main room, where the player finds the prize
}

void JumperLevel::AddGiftBox() const {
    // Give a toy, or coins if the player already has all toys. If the saved level number was lost, `isCustomLevel` is
    // false even for a player with all toys. So check `IsPlaceLeft` too, else this player would get a toy's box that
    // can't be opened.
    if (!isCustomLevel && ToyGift::IsPlaceLeft()) return ToyGift::Give();
    GiftList gifts = GiftList::Load();
    gifts.list.push_back({.type = GiftboxType::Coins,
                          .coinAmount = COIN_AMOUNT,
                          .giftIndex = std::clamp(World::TOY_GIFT_INDEX(), 0, 255)});
    gifts.Save();
}

void JumperLevel::UpdatePortalGameData(const PortalData& portal, bool giftTaken) const {
    const bool isPortal = preset == JumperPresetTypes::Portal;
    const PortalStates state = PlayerDataManager::PortalState();
    if (!isPortal && state != PortalStates::SpawnTune) return;

    const int before = std::clamp(PlayerDataManager::PortalMinigameLevel(), 0, HIGHEST_PORTAL_LEVEL);
    const int step = giftTaken ? portal.jumperDifficultyIncreasePerWin : -portal.jumperDifficultyDecreasePerLose;
    PlayerDataManager::PortalMinigameLevel.Set(std::clamp(before + step, LOWEST_PORTAL_LEVEL, HIGHEST_PORTAL_LEVEL));
    if (isPortal && state != PortalStates::SpawnCoins) TempDataManager::Data().ClosePortal = true;
}

}  // namespace Jumper
