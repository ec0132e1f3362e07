// All saved values of the player. Each simple value is one declaration: `TrophyLevel()` reads it, and
// `TrophyLevel.Set(3)` changes it; `SavedData` writes it to the disk.
//
// The names of `SavedDataKeys` and of many other enumerations are keys in saved games, so they must not be changed.
// Some are misspelt, and some are used for other values than their names say.
#pragma once

#include <any>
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
#include "sdk/core/save/SavedKey.h"

// Returns the cached value of a saved key, which is empty until the value is first read. Loading another saved game
// clears the cache.
std::any& KeptValue(std::string_view key);

// A saved value that is read once and then cached in memory.
template <class T>
struct KeptKey : SavedKey<T> {
    using Value = typename SavedKey<T>::Value;

    const Value& operator()() const {
        std::any& kept = KeptValue(this->name);
        if (!kept.has_value()) kept = SavedKey<T>::operator()();
        return *std::any_cast<Value>(&kept);
    }
    void Set(Value value) const {
        std::any& kept = KeptValue(this->name);
        SavedKey<T>::Set(value);
        kept = std::move(value);
    }
};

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
    using Keys = SavedDataKeys;
    // Levels above 999 only occur in damaged saved games. They are read as 0, since the player couldn't win anything
    // any more at such a level.
    using Level = NumberWithin<0, 999>;

    // --- Pets
    static AnimalLifeTypes GetAnimalLifeType(UnicornTypes type);
    static void SetAnimalLifeType(UnicornTypes type, AnimalLifeTypes stage);
    // Whether the player owns the pet, at any stage and in any room.
    static bool AnimalExists(UnicornTypes type) { return GetAnimalLifeType(type) != AnimalLifeTypes::Null; }
    static int GetAnimalsCount(AnimalLifeTypes stage);
    static std::vector<UnicornTypes> GetAdultUnicorns(bool orderById = false);
    static RoomType GetLastUsedRoomByAnimal(UnicornTypes type);
    static void SetRoomForAnimal(UnicornTypes type, RoomType room);
    // The list of sleeping pets isn't saved, since each bed remembers its own pets.
    static void AddSleepingZumble(UnicornTypes type, const DateTime& wakingTime);
    static void RemoveSleepingZumble(UnicornTypes type);
    static bool IsZumbleAsleep(UnicornTypes type);

    // --- Eggs, by the number of the pet
    static DateTime GetEggStartHatchTime(int id) { return EGG_STARTS[id](); }
    static void SetEggStartHatchTime(int id, const DateTime& date) { EGG_STARTS[id].Set(date); }
    static DateTime GetEggEndHatchTime(int id) { return EGG_ENDS[id](); }
    static void SetEggEndHatchTime(int id, const DateTime& date) { EGG_ENDS[id].Set(date); }
    static int GetEggSkipTime(int id) { return EGG_SKIPS[id](); }
    static void SetEggSkipTime(int id, int skipMinutes) { EGG_SKIPS[id].Set(skipMinutes); }

    // --- Beds, by seat and bed
    static std::string GetBedStartTimeKey(int seat, int bed) { return SEAT_STARTS[seat][bed].name; }
    static std::string GetBedEndTimeKey(int seat, int bed) { return SEAT_ENDS[seat][bed].name; }
    static std::string GetBedActiveKey(int seat, int bed);
    static DateTime GetBedSeatStartTime(int seat, int bed) { return SEAT_STARTS[seat][bed](); }
    static void SetBedSeatStartTime(int seat, int bed, const DateTime& date) { SEAT_STARTS[seat][bed].Set(date); }
    static DateTime GetBedSeatEndTime(int seat, int bed) { return SEAT_ENDS[seat][bed](); }
    static void SetBedSeatEndTime(int seat, int bed, const DateTime& date) { SEAT_ENDS[seat][bed].Set(date); }
    static bool GetBedSeatActive(int seat, int bed) { return SavedKey<LooseFlag>{GetBedActiveKey(seat, bed)}(); }
    static void SetBedSeatActive(int seat, int bed, bool active) {
        SavedKey<LooseFlag>{GetBedActiveKey(seat, bed)}.Set(active);
    }
    static void TryFixBedDate(int seat, int bed, int maxSeconds);

    // --- Dates
    static constexpr KeptKey<DateTime> LastTime{Keys::LastTime};  // when the player was last in a room
    static bool TryGetUnfixedDateTime(std::string_view key, DateTime& date) {
        return SavedDataHelper::TryGetUnfixedDateTimeByKey(key, date);
    }
    static void SetDateTime(SavedDataKeys key, const DateTime& date) { SavedKey<DateTime>{key}.Set(date); }
    // Loads the start and end of a waiting time and repairs them. Does this only once per session for each `startKey`:
    // later calls return false, and the earliest and the latest possible date.
    static bool LoadAndFixDate(KeyName startKey, KeyName endKey, int maxSeconds, DateTime& start, DateTime& end);
    static void LoadAndTryFixPortalCooldownTimes(int maxSeconds);

    // --- Portal and minigames
    static constexpr KeptKey<PortalStates> PortalState{Keys::Portal, {}, Saving::Soon};
    static constexpr KeptKey<DateTime> PortalCooldownTime{Keys::PortalCooldownTime};
    static constexpr KeptKey<DateTime> PortalCooldownStartTime{Keys::PortalCooldownStartTime};
    static constexpr KeptKey<int> PortalClosedTimes{Keys::PortalClosedTimes};
    static constexpr KeptKey<LooseFlag> SpawnedPortalLockedEgg{Keys::SpawnedPortalLockedEgg};
    static constexpr KeptKey<Level> MinigameLevel{Keys::MinigameLevel};
    static constexpr KeptKey<Level> PortalMinigameLevel{Keys::PortalMinigameLevel};
    static int GetCurrentPresetJumperLevel(JumperPresetTypes preset);
    static constexpr KeptKey<int> UnlockedJumperPlatformTypes{Keys::JumperPlatforms};
    static constexpr KeptKey<int> JumperHighScore{Keys::JumperHighscoreV2, 0, Saving::Soon};
    static constexpr KeptKey<Level> TrophyLevel{Keys::trophieLevel, 0, Saving::Soon};
    static bool IsGamePlayed(GamesList game) { return GAMES_PLAYED[game](); }
    static void SetGameAsPlayed(GamesList game) { GAMES_PLAYED[game].Set(true); }

    // --- Tunes: how many the player has, and where new ones can be collected
    static int GetTunesCount();
    static void AddTunes(int count);
    static void SpendTunes(int count);
    static void SetTunes(int count);
    static constexpr KeptKey<std::vector<int>> AvailableTunes{Keys::AvailableTunes};
    static bool HasDrawingMiniGameTunes() { return !DRAWING_TUNES().empty(); }

    // --- Boomboxes, toys and activities in the rooms
    static constexpr KeptKey<std::vector<BoomboxType>> Boomboxes{Keys::Boomboxes};
    static void AddBoombox(BoomboxType type);
    static bool IsArcadeToyUnlocked(ToyType toy) { return ARCADE_TOYS[toy](); }
    static void UnlockArcadeToy(ToyType toy) { ARCADE_TOYS[toy].Set(true); }
    static bool AllArcadeRoomToysUnlocked();
    static constexpr KeptKey<LooseFlag> DressUpSpawned{Keys::DressUpSpawned};
    static constexpr KeptKey<LooseFlag> IsDanceFloorSpawned{Keys::DanceFloorSpawned};
    static constexpr KeptKey<LooseFlag> HairColoringSpawned{Keys::HairColoringSpawned};
    static constexpr SavedKey<LooseFlag> IsDanceFloorUnlocked{Keys::DanceFloorUnlocked};

    // --- Snow
    static constexpr SavedKey<LooseFlag> SnowGlobeFirstTime{Keys::SnowGlobeFirstTime, true};
    static constexpr SavedKey<LooseFlag> SnowGlobeSecondTime{Keys::SnowGlobeSecondTime};
    // Returns false if no time was saved yet.
    static bool TryGetSnowGlobeStartTime(DateTime& date) { return SNOW_GLOBE_START.TryGet(date); }
    static void SetSnowGlobeStartTime(const DateTime& date) { SNOW_GLOBE_START.Set(date); }
    static bool TryGetSnowStartTime(DateTime& date) { return SNOW_START.TryGet(date); }
    static void SetSnowStartTime(const DateTime& date) { SNOW_START.Set(date); }

    // --- Colouring and dressing up
    static bool GetPictureLock(int index) { return PICTURE_LOCKS[index](); }
    static void SetPictureLock(int index, bool locked) { PICTURE_LOCKS[index].Set(locked); }
    static bool IsPaletteUnlocked(PaletteLockType palette) { return SavedKey<LooseFlag>{palette}(); }
    static void UnlockPalette(PaletteLockType palette) { SavedKey<LooseFlag>{palette}.Set(true); }
    static constexpr SavedKey<LooseFlag> TriedUnlockingPalette{Keys::TriedUnlockingColorPalette};
    static bool IsDressUpCategoryRolledOut(DressUpCategoryType category) { return ROLLED_OUT[category](); }
    static void RolledOutDressUpCategory(DressUpCategoryType category) { ROLLED_OUT[category].Set(true); }

    // --- Hair colours
    static bool IsHairColoringOpenedForFirstTime() { return HC_OPEN_FIRST_TIME_KEY() == 0; }
    static void SetIsHairColoringOpenedForFirstTime(bool first) { HC_OPEN_FIRST_TIME_KEY.Set(!first); }
    static HairColor GetCurrentHairColorUnicorn(UnicornTypes type) { return HC_SAVE_KEY[type](); }
    static void SaveHairColorUnicorn(UnicornTypes type, HairColor color) { HC_SAVE_KEY[type].Set(color); }
    static HairColor GetCurrentHairColorFairyGirl() { return HC_FAIRY_KEY(); }
    static void SaveHairColorFairyGirl(HairColor color) { HC_FAIRY_KEY.Set(color); }
    static LockType GetHairColorLockType(HairColor color) { return HC_LOCK_KEY[color](); }
    static void LockHairColorSpray(HairColor color, LockType lock) { HC_LOCK_KEY[color].Set(lock); }
    static int GetHairColorSprayCount(HairColor color) { return HC_COUNT_KEY[color](); }
    static void SetColorSprayCount(HairColor color, int count) { HC_COUNT_KEY[color].Set(count); }

    // --- Names
    static bool TryGetNamingData(UnicornTypes type, NamingData& data) { return NAMING_SAVE_KEY[type].TryGet(data); }
    static std::string GetName(UnicornTypes type) { return NAMING_SAVE_KEY[type]().name; }
    static void SetNamingData(UnicornTypes type, const NamingData& data) { NAMING_SAVE_KEY[type].Set(data); }
    static void DeleteNamingData(UnicornTypes type) { NAMING_SAVE_KEY[type].Delete(); }
    // The items of clothing that pets got when they were named. Skips the pet `except`.
    static std::vector<UnicornDressUpItem> GetSelectedDressUpItems(UnicornTypes except = UnicornTypes::None);

    // --- The two sound switches, which belong to the device and aren't part of the saved data
    static bool IsMusicOn();
    static void SetIsMusicOn(bool on);
    static bool IsSfxOn();
    static void SetIsSfxOn(bool on);

    // --- Lists and records by key
    template <class T>
    static T GetFromJson(KeyName key) {
        return SavedDataHelper::GetFromJson<T>(key);
    }
    template <class T>
    static void SetAsJson(KeyName key, const T& value) {
        SavedDataHelper::SetAsJson(key, value);
    }

private:
    static constexpr SavedKey<DateTime> EGG_STARTS{Keys::EggStart}, EGG_ENDS{Keys::Egg};
    static constexpr SavedKey<int> EGG_SKIPS{Keys::EggSkipMinutes};
    static constexpr SavedKey<DateTime> SEAT_STARTS{Keys::BedSeatStart}, SEAT_ENDS{Keys::BedSeat};
    static constexpr SavedKey<LooseFlag> GAMES_PLAYED{"*_isPlayed"};
    static constexpr KeptKey<int> TUNES_KEY{"TunesRemaining", 0, Saving::Soon};
    static constexpr KeptKey<std::vector<int>> DRAWING_TUNES{Keys::AvailableDrawingTunes};
    static constexpr SavedKey<bool> ARCADE_TOYS{"*_u"};
    static constexpr SavedKey<DateTime> SNOW_GLOBE_START{Keys::SnowGlobeStartTime}, SNOW_START{Keys::SnowStartTime};
    static constexpr SavedKey<LooseFlag> PICTURE_LOCKS{Keys::PictureLocks, true};
    static constexpr SavedKey<LooseFlag> ROLLED_OUT{"DressUp_RolledOut_*"};
    static constexpr SavedKey<int> HC_OPEN_FIRST_TIME_KEY{"HC_Opened"};
    static constexpr SavedKey<HairColor> HC_SAVE_KEY{"HC_*", {}, Saving::Soon};  // one key per pet
    static constexpr SavedKey<HairColor> HC_FAIRY_KEY{"HC_FairyGirl", {}, Saving::Soon};
    static constexpr SavedKey<LockType> HC_LOCK_KEY{"HC_*"};          // one key per hair colour
    static constexpr SavedKey<SavedCount> HC_COUNT_KEY{"HC_Count*"};  // one key per hair colour
    static constexpr SavedKey<NamingData> NAMING_SAVE_KEY{"Naming*", {}, Saving::Soon};
};
