// The keys and values of saved games, including those from older versions and other devices.
#include <set>

#include "engine/system/Clock.h"
#include "engine/system/Culture.h"
#include "engine/system/Preferences.h"
#include "game/core/save/PetNumbers.h"
#include "game/core/save/PlayerDataManager.h"
#include "game/core/save/Saveable.h"
#include "game/core/services/ABVersionObject.h"
#include "sdk/core/config/AppConfig.h"
#include "tests/TestRun.h"

// Checks how the player's progress is turned into saved keys and texts and how it is read back.
// Some tests change values through PlayerDataManager and look at the raw entries in SavedData,
// others put old or damaged entries there and ask the manager for the result. The fixture first
// sets the clock to noon on 10 June 2024 and then initialises the saved data, so that results
// which depend on the current time are fixed. The last tests cover a room object that saves its
// own position and a scene object that copies itself for an A/B test.
class PlayerDataTest : public TestRun {
protected:
    PlayerDataTest() {
        Clock::SetNow(*DateTime::Of(2024, 6, 10, 12, 0, 0, DateTime::Zone::Local));
        SavedData::Init();
    }
};

using Manager = PlayerDataManager;

TEST_F(PlayerDataTest, NewPlayerStartsWithNothing) {
    EXPECT_EQ(Manager::PortalState(), PortalStates::Unavailable);
    // These two read as "0" although nothing was set, while the music notes have no entry until
    // they are first saved.
    EXPECT_EQ(SavedData::GetString("Portal"), "0");
    EXPECT_EQ(SavedData::GetString("MinigameLevel"), "0");
    EXPECT_FALSE(SavedData::HasKey("TunesRemaining"));
    EXPECT_FALSE(Manager::AnimalExists(UnicornTypes::SmallBlue));
    // A picture without an entry counts as locked. Unlocking it is what writes a "0".
    EXPECT_TRUE(Manager::GetPictureLock(5));
    EXPECT_TRUE(Manager::IsMusicOn());
    // A missing date is read as the default DateTime, which is the first day of year 1.
    EXPECT_EQ(Manager::LastTime(), DateTime());
}

TEST_F(PlayerDataTest, ValuesAreSavedUnderTheirKeys) {
    // The name of the pet is the key and the number of the enum value is saved, here 3 for Adult.
    // Renaming a pet or renumbering the life types would change the meaning of existing saved
    // games.
    Manager::SetAnimalLifeType(UnicornTypes::TallEmo, AnimalLifeTypes::Adult);
    Manager::SetRoomForAnimal(UnicornTypes::TallEmo, RoomType::Arcade);
    Manager::TrophyLevel.Set(3);
    Manager::AddBoombox(BoomboxType::Fluffy);
    // Duplicates are kept, so the same boombox added twice is saved as [2,2].
    Manager::AddBoombox(BoomboxType::Fluffy);
    Manager::UnlockArcadeToy(ToyType::Karaoke);
    Manager::SetPictureLock(5, false);
    Manager::SaveHairColorUnicorn(UnicornTypes::TallEmo, HairColor::Green);
    // The negative count is saved as it is, but reading it back further below gives 0.
    Manager::SetColorSprayCount(HairColor::Red, -3);
    // Saved as EggSkipMinutesActive2. In spite of its name this key belongs to a bed seat, and it
    // contains only the second number.
    Manager::SetBedSeatActive(1, 2, true);
    Manager::SetEggSkipTime(7, 30);
    // The quotes in the name must be escaped in the saved JSON and come back unchanged. Fields
    // that aren't given here are saved with their defaults, such as 31 for bff.
    Manager::SetNamingData(UnicornTypes::TallEmo, {.name = "Lu \"Lu\"", .hobby = Hobby::Cooking});
    // This goes to Preferences and not to the saved game, so it is checked apart from the table.
    Manager::SetIsSfxOn(false);
    Manager::SaveHairColorFairyGirl(HairColor::Pink);
    // The lock has the key HC_Red and the number of sprays has HC_CountRed, so the two don't
    // overwrite each other.
    Manager::LockHairColorSpray(HairColor::Red, LockType::Adlock);
    // The saved meaning is reversed: "not for the first time" is stored as "1" under HC_Opened.
    Manager::SetIsHairColoringOpenedForFirstTime(false);
    Manager::SetGameAsPlayed(GamesList::Jumper);
    Manager::UnlockPalette(PaletteLockType::Effects1);
    Manager::RolledOutDressUpCategory(DressUpCategoryType::Hat);
    // Both numbers are joined in the key, so bed 1 and seat 2 give BedSeatStart12. The end time
    // uses BedSeat12 without a word for the end, and eggs follow the same pattern.
    Manager::SetBedSeatStartTime(1, 2, *DateTime::Of(2024, 6, 1));
    Manager::SetBedSeatEndTime(1, 2, DateTime());
    Manager::SetEggStartHatchTime(7, *DateTime::Of(2024, 6, 2));
    Manager::SetEggEndHatchTime(7, *DateTime::Of(2024, 6, 3));
    Manager::PortalState.Set(PortalStates::SpawnTune);
    Manager::MinigameLevel.Set(4);
    Manager::UnlockedJumperPlatformTypes.Set(5);
    Manager::PortalMinigameLevel.Set(6);
    Manager::PortalCooldownStartTime.Set(*DateTime::Of(2024, 6, 4));
    Manager::PortalCooldownTime.Set(*DateTime::Of(2024, 6, 5));
    Manager::AvailableTunes.Set({2, 5, 7});
    Manager::SpawnedPortalLockedEgg.Set(true);
    Manager::PortalClosedTimes.Set(8);
    Manager::LastTime.Set(*DateTime::Of(2024, 6, 6));
    Manager::JumperHighScore.Set(9);
    Manager::SetTunes(10);
    Manager::TriedUnlockingPalette.Set(true);
    Manager::DressUpSpawned.Set(true);
    Manager::IsDanceFloorSpawned.Set(true);
    Manager::IsDanceFloorUnlocked.Set(true);
    Manager::HairColoringSpawned.Set(true);
    Manager::SnowGlobeFirstTime.Set(false);
    Manager::SnowGlobeSecondTime.Set(true);
    Manager::SetSnowGlobeStartTime(*DateTime::Of(2024, 6, 7));
    Manager::SetSnowStartTime(*DateTime::Of(2024, 6, 8));
    const struct {
        // The comparison comes after all calls, so a call that overwrites the entry of an earlier
        // one is noticed as well.
        const char *key, *value;
    } CASES[] = {
        {"TallEmo", "3"},
        {"TallEmo_room", "2"},
        {"trophieLevel", "3"},
        {"Boomboxes", "[2,2]"},
        {"Karaoke_u", "1"},
        {"PictureLocks5", "0"},
        {"HC_TallEmo", "4"},
        {"HC_CountRed", "-3"},
        {"EggSkipMinutes7", "30"},
        {"EggSkipMinutesActive2", "1"},
        {"HC_FairyGirl", "2"},
        {"HC_Red", "2"},
        {"HC_Opened", "1"},
        {"Jumper_isPlayed", "1"},
        {"Effects1", "1"},
        {"DressUp_RolledOut_Hat", "1"},
        {"BedSeatStart12", "2024-06-01T00:00:00.0000000"},
        {"BedSeat12", "0001-01-01T00:00:00.0000000"},
        {"EggStart7", "2024-06-02T00:00:00.0000000"},
        {"Egg7", "2024-06-03T00:00:00.0000000"},
        {"Portal", "3"},
        {"MinigameLevel", "4"},
        {"JumperPlatforms", "5"},
        {"PortalMinigameLevel", "6"},
        {"PortalCooldownStartTime", "2024-06-04T00:00:00.0000000"},
        {"PortalCooldownTime", "2024-06-05T00:00:00.0000000"},
        {"AvailableTunes", "[2,5,7]"},
        {"SpawnedPortalLockedEgg", "1"},
        {"PortalClosedTimes", "8"},
        {"LastTime", "2024-06-06T00:00:00.0000000"},
        {"JumperHighscoreV2", "9"},
        {"TunesRemaining", "10"},
        {"TriedUnlockingColorPalette", "1"},
        {"DressUpSpawned", "1"},
        {"DanceFloorSpawned", "1"},
        {"DanceFloorUnlocked", "1"},
        {"HairColoringSpawned", "1"},
        {"SnowGlobeFirstTime", "0"},
        {"SnowGlobeSecondTime", "1"},
        {"SnowGlobeStartTime", "2024-06-07T00:00:00.0000000"},
        {"SnowStartTime", "2024-06-08T00:00:00.0000000"},
        {"NamingTallEmo", R"({"name":"Lu \"Lu\"","color":0,"hobby":3,"bff":31,"dressUp":0})"},
    };
    for (const auto& [key, value] : CASES) EXPECT_EQ(SavedData::GetJSON(key), value) << key;
    EXPECT_EQ(Preferences::GetText("SFX"), "0");
    // Only one toy was unlocked, which must not count as all of them.
    EXPECT_FALSE(Manager::AllArcadeRoomToysUnlocked());
    EXPECT_EQ(Manager::GetHairColorSprayCount(HairColor::Red), 0);
    EXPECT_EQ(Manager::GetName(UnicornTypes::TallEmo), "Lu \"Lu\"");
}

TEST_F(PlayerDataTest, NumberOfCollectedMusicNotesIsNeverNegative) {
    // A negative number can come from the saved game itself, so reading has to raise it to 0, too.
    SavedData::SetInt("TunesRemaining", -7);
    EXPECT_EQ(Manager::GetTunesCount(), 0);
    Manager::SetTunes(3);
    // Spending a negative amount must not add notes: the count stays 3 instead of becoming 5.
    Manager::SpendTunes(-2);
    EXPECT_EQ(Manager::GetTunesCount(), 3);
    // Spending more than there is stops at 0, since 3 - 5 would be -2.
    Manager::SpendTunes(5);
    EXPECT_EQ(Manager::GetTunesCount(), 0);
    Manager::SetTunes(-1);
    EXPECT_EQ(Manager::GetTunesCount(), 0);
    // INT_MAX + 1 would overflow an int, so the limit must apply before or during the addition.
    Manager::SetTunes(INT_MAX);
    Manager::AddTunes(1);
    EXPECT_EQ(Manager::GetTunesCount(), 1'000'000);  // a player can't have more music notes
}

TEST_F(PlayerDataTest, AdultPetsCanBeSortedByTheirId) {
    Manager::SetAnimalLifeType(UnicornTypes::SmallBlue, AnimalLifeTypes::Adult);
    Manager::SetAnimalLifeType(UnicornTypes::TallEmo, AnimalLifeTypes::Adult);
    Manager::SetAnimalLifeType(UnicornTypes::SmallMint, AnimalLifeTypes::Newborn);
    // The numbers run against the order of the types: 7 for TallEmo comes before 9 for SmallBlue.
    // The newborn pet is left out of both lists.
    SavedData::SetInt("SmallBlueNumber", 9);
    SavedData::SetInt("TallEmoNumber", 7);
    using enum UnicornTypes;
    EXPECT_EQ(Manager::GetAdultUnicorns(), (std::vector{SmallBlue, TallEmo}));
    EXPECT_EQ(Manager::GetAdultUnicorns(true), (std::vector{TallEmo, SmallBlue}));
    EXPECT_EQ(Manager::GetAnimalsCount(AnimalLifeTypes::Adult), 2);
}

TEST_F(PlayerDataTest, DamagedValueDoesNotAffectOthers) {
    // The list is cut off in the middle. It is read as empty, and the 1 at its start isn't
    // rescued.
    SavedData::SetString("Boomboxes", "[1,2");
    SavedData::SetString("TunesRemaining", "many");
    SavedData::SetString("AvailableTunes", "[4,\"x\"]");
    SavedData::SetInt("trophieLevel", 2);
    EXPECT_TRUE(Manager::Boomboxes().empty());
    EXPECT_EQ(Manager::GetTunesCount(), 0);
    // An intact entry next to the damaged ones must still be read normally.
    EXPECT_EQ(Manager::TrophyLevel(), 2);
}

TEST_F(PlayerDataTest, ImpossibleSavedNumbersDoNotBlockProgress) {
    for (const char* key : {"MinigameLevel", "trophieLevel", "TunesRemaining"}) SavedData::SetInt(key, INT32_MAX);
    // A level this high is read as 0, so the player can go on from the beginning.
    EXPECT_EQ(Manager::MinigameLevel(), 0);
    EXPECT_EQ(Manager::TrophyLevel(), 0);
    // Adding to the largest int must not wrap around to a negative count. The exact result is left
    // open.
    Manager::AddTunes(1);
    EXPECT_GT(Manager::GetTunesCount(), 0);
}

// Old saved games may contain numbers above 1 for switches. Only some switches count as on then.
TEST_F(PlayerDataTest, SavedNumberAboveOneAlsoUnlocksTheDanceFloor) {
    // The same 2 is saved under five keys. The first three of them read as on, and for a picture
    // this means locked.
    for (const char* key : {"DressUpSpawned", "DanceFloorUnlocked", "PictureLocks3", "Karaoke_u", "GamesUnlocked"})
        SavedData::SetInt(key, 2);
    EXPECT_TRUE(Manager::DressUpSpawned() && Manager::IsDanceFloorUnlocked() && Manager::GetPictureLock(3));
    // Here a 2 counts as off. The second key is read through a SavedKey that is made on the spot.
    EXPECT_FALSE(Manager::IsArcadeToyUnlocked(ToyType::Karaoke) || SavedKey<bool>{"GamesUnlocked"}());
}

TEST_F(PlayerDataTest, PetsGetDifferentNumbersEvenIfTheCounterIsLost) {
    std::set<int> numbers;
    // Each value replaces the saved counter before the next pet gets its number. The two zeros
    // imitate a lost counter, -5 a damaged one, and INT32_MAX one that can't be raised any
    // further.
    for (int type = 0; const int count : {0, 0, -5, 1, INT32_MAX, INT32_MAX}) {
        SavedData::SetInt("AnimalId", count);
        // The insertion reports false for a number that was already given. As the counter is 0
        // twice, it can't be the only source of the numbers.
        EXPECT_TRUE(numbers.insert(PetNumbers::GiveNext(UnicornTypes(type++))).second) << count;
    }
}

TEST_F(PlayerDataTest, DateOfTheLastVisitIsReadInAnyFormat) {
    const struct {
        const char *culture, *text, *expected;
    } CASES[] = {
        // Dates with slashes have the month first, so this is 12 May even on a German device.
        {"de-DE", "05/12/2024 09:00:00", "2024-05-12T09:00:00"},
        {"en-GB", "06/09/2024 09:00:00", "2024-06-09T09:00:00"},
        {"en-US", "06/09/2024 09:00:00", "2024-06-09T09:00:00"},
        {"de-DE", "09.06.2024 09:00:00", "2024-06-09T09:00:00"},
        // a date in the future is replaced by the current time
        {"en-US", "06/11/2024 09:00:00", "2024-06-10T12:00:00"},
    };
    for (const auto& [culture, text, expected] : CASES) {
        // Each case gets a run of its own, so clock and saved data are set up again as in the
        // constructor, now with the culture of the case.
        Frame::EndRun();
        Frame::BeginRun();
        Clock::SetNow(*DateTime::Of(2024, 6, 10, 12, 0, 0, DateTime::Zone::Local));
        Culture::SetCurrent(culture);
        SavedData::Init();
        SavedData::SetString("LastTime", text);
        // The first 19 characters reach up to the seconds, so the fraction and anything after it
        // are not compared.
        EXPECT_EQ(Manager::LastTime().RoundTrip().substr(0, 19), expected) << culture << " " << text;
    }
}

TEST_F(PlayerDataTest, TooLongPortalCooldownFromAnOldSavedGameIsShortened) {
    Culture::SetCurrent("en-US");
    SavedData::SetString("LastTime", "2024-06-06T00:00:00.0000000");
    SavedData::SetString("PortalCooldownStartTime", "06/05/2024 10:00:00");
    SavedData::SetString("PortalCooldownTime", "06/07/2024 10:00:00");
    // The limit is 3600 seconds. The saved cooldown lasts two days, from 5 June 10:00 to 7 June
    // 10:00, so its end moves to one hour after the start, 11:00 on 5 June. Both dates are also
    // saved again in the uniform format.
    Manager::LoadAndTryFixPortalCooldownTimes(3600);
    EXPECT_EQ(SavedData::GetString("PortalCooldownStartTime"), "2024-06-05T10:00:00.0000000");
    EXPECT_EQ(SavedData::GetString("PortalCooldownTime"), "2024-06-05T11:00:00.0000000");
    DateTime start, end;
    // With the shortened dates the result is false, and end is the last possible date instead of
    // the saved 11:00.
    EXPECT_FALSE(Manager::LoadAndFixDate("PortalCooldownStartTime", "PortalCooldownTime", 3600, start, end));
    EXPECT_EQ(end, DateTime::Last());
}

TEST_F(PlayerDataTest, PositionOfARoomObjectIsSaved) {
    auto* saved = SceneObject::Make("machine")->Add<Saveable>();
    saved->key = "MatchingMachine";
    saved->Object()->SetPosition({1.236f, 5, -2});
    // Nothing is saved after 0.9 seconds, but after 1.1 seconds it is, so the position is written
    // with a delay and not in each frame.
    Advance(0.9);
    EXPECT_FALSE(SavedData::HasKey("MatchingMachinex"));
    Advance(0.2);
    // The axis is appended to the key, and the value is rounded to two decimals: 1.236 becomes
    // 1.24.
    EXPECT_EQ(SavedData::GetDouble("MatchingMachinex"), 1.24);
    EXPECT_EQ(SavedData::GetDouble("MatchingMachinez"), -2);
}

TEST_F(PlayerDataTest, ObjectCopyCreatedForAnAbTestMakesNoFurtherCopies) {
    Harbleck::AppConfig::InitData(R"({"settings": {"ab_tests": {"tests": [
        {"test_id": 1, "percentage": 1, "enabled_countries": "ALL", "variants": [{"variant_id": 2}]}]}}})");
    Scene::Build(
        R"({"name": "sign", "ABVersionObject": {"conditionalVersion": "Version_B", "actionToPerform": "Create"}})");
    Advance(0.1);
    // The copy has the same component as its source. If it acted on it again, copies would keep
    // creating copies, so exactly one component may be left.
    EXPECT_EQ(Scene::FindAll<ABVersionObject>().size(), 1u);
    EXPECT_NE(Scene::FindByName("sign"), nullptr);
}
