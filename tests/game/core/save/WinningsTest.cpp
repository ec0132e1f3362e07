// Whatever the player wins, buys or puts on is saved immediately, because the game may be killed right after.
#include "game/core/save/PlayerDataManager.h"
#include "game/economy/CoinsBar.h"
#include "game/minigames/ToyGift.h"
#include "game/styling/ClothesSaves.h"
#include "tests/sdk/core/save/SavedRuns.h"

class WinningsTest : public SavedRuns {
protected:
    static bool IsOnDisk(const char* key) {
        Advance(0.05);
        SavedDataFile::WaitForWrites();
        const SavedPairs disk = SavedDataFile::GetSavedData();
        return disk.Find(key) && *disk.Find(key) == SavedData::GetString(key);
    }
};

TEST_F(WinningsTest, WinningsAreSavedInTheNextFrame) {
    using Player = PlayerDataManager;
    const std::pair<const char*, void (*)()> winnings[] = {
        {"ToyGiftIndex", ToyGift::Give},
        {"trophieLevel", [] { Player::TrophyLevel.Set(1); }},
        {"TallEmo", [] { Player::SetAnimalLifeType(UnicornTypes::TallEmo, AnimalLifeTypes::Egg); }},
        {"TunesRemaining", [] { Player::AddTunes(1); }},
        {"Portal", [] { Player::PortalState.Set(PortalStates::SpawnTune); }},
        {"Boomboxes", [] { Player::AddBoombox(BoomboxType(1)); }},
        {"NamingTallEmo", [] { Player::SetNamingData(UnicornTypes::TallEmo, {.name = "Pip"}); }},
        {"TallEmo_clothes_save", [] { UnicornClothesSave::SaveSkinItems(UnicornTypes::TallEmo, {}); }},
        {"fairy_clothes_save", [] { FairyGirlClothesSave::SaveSkinItems({}); }},
        {"HC_TallEmo", [] { Player::SaveHairColorUnicorn(UnicornTypes::TallEmo, HairColor::Pink); }},
        {"HC_FairyGirl", [] { Player::SaveHairColorFairyGirl(HairColor::Green); }},
        {"JumperHighscoreV2", [] { Player::JumperHighScore.Set(7); }},
        // Buying a dance move, here with the key "Stay0", must save the game even if the price is 0.
        {"Stay0", [] { SavedData::SetInt("Stay0", CoinsBar::TrySpend(0, "test")); }},
        {"Stay2", [] { SavedData::SetInt("Stay2", CoinsBar::TrySpend(15, "test")); }},
        // `AddCoins` saves the game, but the level that is set afterwards must be saved, too.
        {"level", [] { CoinsBar::AddCoins(5), SavedData::SetInt("level", 1); }},
    };
    CoinsBar::AddCoins(20);
    for (const auto& [key, win] : winnings) {
        win();
        EXPECT_TRUE(IsOnDisk(key)) << key;
    }
    EXPECT_TRUE(IsOnDisk("Coins"));

    Player::PortalClosedTimes.Set(7);
    // the same value again, so nothing is saved
    Player::SetAnimalLifeType(UnicornTypes::TallEmo, AnimalLifeTypes::Egg);
    EXPECT_FALSE(IsOnDisk("PortalClosedTimes"));
}
