// Everything that the player owns and has done. It is read when it is first asked for and written through at once; the
// store behind it sees to the disk.
//
// The names of SavedDataKeys and of many other enumerations are the keys under which saved games hold the values. Some
// are misspelt, some serve for something else: they stay to the letter.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/system/DateTime.h"
#include "game/core/save/BoomboxType.h"
#include "game/core/save/JumperPresetTypes.h"
#include "game/core/save/NamingData.h"
#include "game/core/save/PetTypes.h"
#include "game/core/save/PortalStates.h"
#include "game/core/save/StylingTypes.h"
#include "game/core/save/WorldTypes.h"
#include "sdk/core/save/SavedDataHelper.h"

class PlayerDataManager {
public:
    // clang-format off
    enum class SavedDataKeys {
        Portal, MinigameLevel, JumperPlatforms, PortalMinigameLevel, PortalCooldownTime, PortalCooldownStartTime,
        AvailableTunes, SpawnedPortalLockedEgg, CollectedJumperPortalTune, CollectedBasketballPortalTune, trophieLevel,
        PortalClosedTimes, PictureLocks, AvailableDrawingTunes, LastTime, JumperHighscoreV2, Egg, EggStart, BedSeatStart,
        BedSeat, EggSkipMinutes, EggRewardAnimalData, Boomboxes, PaletteLocks, TriedUnlockingColorPalette, DressUpSpawned,
        DanceFloorSpawned, HairColoringSpawned, SnowGlobeFirstTime, SnowGlobeSecondTime, SnowGlobeStartTime,
        SnowStartTime, DanceFloorUnlocked = 33,
    };
    // clang-format on

    // --- Pets
    static AnimalLifeTypes GetAnimalLifeType(UnicornTypes type);
    static void SetAnimalLifeType(UnicornTypes type, AnimalLifeTypes stage);
    static bool AnimalExists(UnicornTypes type) { return GetAnimalLifeType(type) != AnimalLifeTypes::Null; }
    static int GetAnimalsCount(AnimalLifeTypes stage);
    static std::vector<UnicornTypes> GetAdultUnicorns(bool orderById = false);
    static RoomType GetLastUsedRoomByAnimal(UnicornTypes type);
    static void SetRoomForAnimal(UnicornTypes type, RoomType room);
    // Who sleeps in a bed during this run; the beds know it from their own dates.
    static void AddSleepingZumble(UnicornTypes type);
    static void RemoveSleepingZumble(UnicornTypes type);
    static bool IsZumbleAsleep(UnicornTypes type);

    // --- Eggs, by the number of the pet
    static DateTime GetEggStartHatchTime(int id);
    static void SetEggStartHatchTime(int id, const DateTime& date);
    static DateTime GetEggEndHatchTime(int id);
    static void SetEggEndHatchTime(int id, const DateTime& date);
    static int GetEggSkipTime(int id);
    static void SetEggSkipTime(int id, int skipMinutes);

    // --- Beds, by seat and bed
    static std::string GetBedStartTimeKey(int seat, int bed);
    static std::string GetBedEndTimeKey(int seat, int bed);
    static std::string GetBedActiveKey(int seat, int bed);
    static DateTime GetBedSeatStartTime(int seat, int bed);
    static void SetBedSeatStartTime(int seat, int bed, const DateTime& date);
    static DateTime GetBedSeatEndTime(int seat, int bed);
    static void SetBedSeatEndTime(int seat, int bed, const DateTime& date);
    static bool GetBedSeatActive(int seat, int bed);
    static void SetBedSeatActive(int seat, int bed, bool active);
    static void TryFixBedDate(int seat, int bed, int maxSeconds);

    // --- Dates. When the player was last in a room:
    static DateTime LastTime();
    static void SetLastTime(const DateTime& date);
    static bool TryGetUnfixedDateTime(std::string_view key, DateTime& date) {
        return SavedDataHelper::TryGetUnfixedDateTimeByKey(key, date);
    }
    static void SetDateTime(SavedDataKeys key, const DateTime& date);
    // A start and an end that lie at most so far apart. Older games may have saved them with day and month exchanged:
    // that is mended once in a run. Later calls give false, and a span that holds all time.
    static bool LoadAndFixDate(std::string_view startKey, std::string_view endKey, int maxSeconds, DateTime& start,
                               DateTime& end);
    static void LoadAndTryFixPortalCooldownTimes(int maxSeconds);

    // --- Portal and minigames
    static PortalStates PortalState();
    static void SetPortalState(PortalStates state);
    static DateTime PortalCooldownTime();
    static void SetPortalCooldownTime(const DateTime& date);
    static DateTime PortalCooldownStartTime();
    static void SetPortalCooldownStartTime(const DateTime& date);
    static int PortalClosedTimes();
    static void SetPortalClosedTimes(int times);
    static bool SpawnedPortalLockedEgg();
    static void SetSpawnedPortalLockedEgg(bool spawned);
    static int MinigameLevel();
    static void SetMinigameLevel(int level);
    static int PortalMinigameLevel();
    static void SetPortalMinigameLevel(int level);
    static int GetCurrentPresetJumperLevel(JumperPresetTypes preset);
    static int UnlockedJumperPlatformTypes();
    static void SetUnlockedJumperPlatformTypes(int count);
    static int JumperHighScore();
    static void SetJumperHighScore(int score);
    static int TrophyLevel();
    static void SetTrophyLevel(int level);
    static bool IsGamePlayed(GamesList game);
    static void SetGameAsPlayed(GamesList game);

    // --- Tunes: the wallet, and the places where one waits
    static int GetTunesCount();
    static void AddTunes(int count);
    static void SpendTunes(int count);
    static void SetTunes(int count);
    static const std::vector<int>& AvailableTunes();
    static void SetAvailableTunes(std::vector<int> tunes);
    static bool HasDrawingMiniGameTunes();

    // --- What stands in the rooms
    static const std::vector<BoomboxType>& Boomboxes();
    static void SetBoomboxes(std::vector<BoomboxType> boomboxes);
    static void AddBoombox(BoomboxType type);
    static bool IsArcadeToyUnlocked(ToyType toy);
    static void UnlockArcadeToy(ToyType toy);
    static bool AllArcadeRoomToysUnlocked();
    static bool DressUpSpawned();
    static void SetDressUpSpawned(bool spawned);
    static bool IsDanceFloorSpawned();
    static void SetIsDanceFloorSpawned(bool spawned);
    static bool HairColoringSpawned();
    static void SetHairColoringSpawned(bool spawned);
    static bool IsDanceFloorUnlocked();
    static void SetIsDanceFloorUnlocked(bool unlocked);

    // --- Snow
    static bool SnowGlobeFirstTime();
    static void SetSnowGlobeFirstTime(bool first);
    static bool SnowGlobeSecondTime();
    static void SetSnowGlobeSecondTime(bool second);
    static bool TryGetSnowGlobeStartTime(DateTime& date);
    static void SetSnowGlobeStartTime(const DateTime& date);
    static bool TryGetSnowStartTime(DateTime& date);
    static void SetSnowStartTime(const DateTime& date);

    // --- Colouring and dressing up
    static bool GetPictureLock(int index);
    static void SetPictureLock(int index, bool locked);
    static bool IsPaletteUnlocked(PaletteLockType palette);
    static void UnlockPalette(PaletteLockType palette);
    static bool TriedUnlockingPalette();
    static void SetTriedUnlockingPalette(bool tried);
    static bool IsDressUpCategoryRolledOut(DressUpCategoryType category);
    static void RolledOutDressUpCategory(DressUpCategoryType category);

    // --- Hair colours
    static bool IsHairColoringOpenedForFirstTime();
    static void SetIsHairColoringOpenedForFirstTime(bool first);
    static HairColor GetCurrentHairColorUnicorn(UnicornTypes type);
    static void SaveHairColorUnicorn(UnicornTypes type, HairColor color);
    static HairColor GetCurrentHairColorFairyGirl();
    static void SaveHairColorFairyGirl(HairColor color);
    static LockType GetHairColorLockType(HairColor color);
    static void LockHairColorSpray(HairColor color, LockType lock);
    static int GetHairColorSprayCount(HairColor color);
    static void SetColorSprayCount(HairColor color, int count);

    // --- Names
    static bool TryGetNamingData(UnicornTypes type, NamingData& data);
    static std::string GetName(UnicornTypes type);
    static void SetNamingData(UnicornTypes type, const NamingData& data);
    static void DeleteNamingData(UnicornTypes type);
    // What the other pets were given to wear with their names.
    static std::vector<UnicornDressUpItem> GetSelectedDressUpItems(UnicornTypes except = UnicornTypes::None);

    // --- The two sound switches, which stay when saved data moves to another device
    static bool IsMusicOn();
    static void SetIsMusicOn(bool on);
    static bool IsSfxOn();
    static void SetIsSfxOn(bool on);

    // --- Lists and records by key
    template <class T>
    static T GetFromJson(SavedDataKeys key) {
        return SavedDataHelper::GetFromJson<T>(NameOf(key));
    }
    template <class T>
    static void SetAsJson(SavedDataKeys key, const T& value) {
        SavedDataHelper::SetAsJson(NameOf(key), value);
    }
};
