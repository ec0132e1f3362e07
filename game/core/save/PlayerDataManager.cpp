#include "game/core/save/PlayerDataManager.h"

#include <algorithm>

#include "engine/system/Clock.h"
#include "engine/system/Log.h"
#include "engine/system/Preferences.h"
#include "game/core/save/PlayerModel.h"
#include "sdk/core/save/PerGame.h"

namespace {

constexpr std::string_view TUNES_KEY = "TunesRemaining", HC_SAVE_KEY = "HC_", HC_COUNT_KEY = "HC_Count",
                           HC_FAIRY_KEY = "HC_FairyGirl", HC_OPEN_FIRST_TIME_KEY = "HC_Opened",
                           NAMING_SAVE_KEY = "Naming";
constexpr ToyType ARCADE_ROOM_TOYS[] = {ToyType::AirHockey, ToyType::HammerToy, ToyType::CottonCandyMachine,
                                        ToyType::Karaoke};

constexpr int MOST_TUNES = 1'000'000;

PerGame<std::optional<PlayerModel>> model;

int ReadInt(Keys key) {
    return SavedData::GetInt(NameOf(key));
}
// One that no player can have reached is lost: believed, it would shut her out from all that is still to be won.
int ReadLevel(Keys key) {
    constexpr int BEYOND_ALL_LEVELS = 1000;
    const int level = ReadInt(key);
    return level >= 0 && level < BEYOND_ALL_LEVELS ? level : 0;
}
bool ReadBool(Keys key, bool defaultValue = false) {
    return SavedDataHelper::GetBool(NameOf(key), defaultValue);
}

std::vector<BoomboxType> ReadBoomboxes() {
    auto boomboxes = PlayerDataManager::GetFromJson<std::vector<BoomboxType>>(Keys::Boomboxes);
    std::erase_if(boomboxes, [](BoomboxType type) {
        const bool isReal = type != BoomboxType::None && !NameOf(type).empty();
        if (!isReal) Log::Warning("There is no boombox " + std::to_string(int(type)));
        return !isReal;
    });
    return boomboxes;
}

template <class E>
std::string KeyWith(std::string_view start, E value) {
    return std::string(start) + std::string(NameOf(value));
}

std::string PictureKey(int index) {
    return KeyOf(Keys::PictureLocks) + std::to_string(index);
}

void SaveTunes(int64_t count) {
    Write(TUNES_KEY, Player().tunesWallet = int(std::clamp<int64_t>(count, 0, MOST_TUNES)));
    SavedData::SaveSoon();
}

}  // namespace

PlayerModel& Player() {
    if (!*model) model->emplace();
    return **model;
}

PlayerModel::PlayerModel() {
    // These two are written back at once: a new game begins with them.
    Save(Keys::Portal, portalState, PortalStates(ReadInt(Keys::Portal)));
    Save(Keys::MinigameLevel, minigameLevel, ReadLevel(Keys::MinigameLevel));
    portalMinigameLevel = ReadLevel(Keys::PortalMinigameLevel);
    unlockedJumperPlatformTypes = ReadInt(Keys::JumperPlatforms);
    jumperHighScore = ReadInt(Keys::JumperHighscoreV2);
    portalClosedTimes = ReadInt(Keys::PortalClosedTimes);
    spawnedPortalLockedEgg = ReadBool(Keys::SpawnedPortalLockedEgg);
    trophieLevel = ReadLevel(Keys::trophieLevel);
    availableTunes = PlayerDataManager::GetFromJson<std::vector<int>>(Keys::AvailableTunes);
    availableDrawingTunes = PlayerDataManager::GetFromJson<std::vector<int>>(Keys::AvailableDrawingTunes);
    boomboxes = ReadBoomboxes();
    tunesWallet = std::clamp(SavedData::GetInt(TUNES_KEY), 0, MOST_TUNES);
    for (int i = 0; i < UNICORN_TYPE_COUNT; i++) {
        const auto type = UnicornTypes(i);
        const int stage = SavedData::GetInt(KeyOf(type), int(AnimalLifeTypes::Null));
        animalLifeTypes[type] =
            AnimalLifeTypes(std::clamp(stage, int(AnimalLifeTypes::Null), int(AnimalLifeTypes::Adult)));
        // Nothing brings a pet of this stage into a room.
        if (animalLifeTypes[type] == AnimalLifeTypes::Baby) animalLifeTypes[type] = AnimalLifeTypes::Newborn;
        animalRooms[type] = RoomType(SavedData::GetInt(RoomKey(type), int(RoomType::Main)));
    }
    // The rooms write it each second as month/day/year, whatever the player's culture would make of that.
    const std::string lastVisit = SavedData::GetString(NameOf(Keys::LastTime));
    const auto general = DateTime::FromGeneral(lastVisit);
    if (general) lastTime = *general;
    if (general || !SavedDataHelper::TryGetUnfixedDateTime(lastVisit, lastTime))
        lastTime = std::min(lastTime, Clock::Now());
    isMusicOn = Preferences::GetInt("Music", 1) == 1;
    isSfxOn = Preferences::GetInt("SFX", 1) == 1;
    isDressUpSpawned = ReadBool(Keys::DressUpSpawned);
    isDanceFloorSpawned = ReadBool(Keys::DanceFloorSpawned);
    isHairColoringSpawned = ReadBool(Keys::HairColoringSpawned);
}

// --- Portal and minigames

using Manager = PlayerDataManager;

PortalStates Manager::PortalState() {
    return Player().portalState;
}
void Manager::SetPortalState(PortalStates state) {
    Save(Keys::Portal, Player().portalState, state);
    SavedData::SaveSoon();
}
DateTime Manager::PortalCooldownTime() {
    return Player().portalCooldownTime;
}
void Manager::SetPortalCooldownTime(const DateTime& date) {
    Save(Keys::PortalCooldownTime, Player().portalCooldownTime, date);
}
DateTime Manager::PortalCooldownStartTime() {
    return Player().portalCooldownStartTime;
}
void Manager::SetPortalCooldownStartTime(const DateTime& date) {
    Save(Keys::PortalCooldownStartTime, Player().portalCooldownStartTime, date);
}
int Manager::PortalClosedTimes() {
    return Player().portalClosedTimes;
}
void Manager::SetPortalClosedTimes(int times) {
    Save(Keys::PortalClosedTimes, Player().portalClosedTimes, times);
}
bool Manager::SpawnedPortalLockedEgg() {
    return Player().spawnedPortalLockedEgg;
}
void Manager::SetSpawnedPortalLockedEgg(bool spawned) {
    Save(Keys::SpawnedPortalLockedEgg, Player().spawnedPortalLockedEgg, spawned);
}
int Manager::MinigameLevel() {
    return Player().minigameLevel;
}
void Manager::SetMinigameLevel(int level) {
    Save(Keys::MinigameLevel, Player().minigameLevel, level);
}
int Manager::PortalMinigameLevel() {
    return Player().portalMinigameLevel;
}
void Manager::SetPortalMinigameLevel(int level) {
    Save(Keys::PortalMinigameLevel, Player().portalMinigameLevel, level);
}
int Manager::UnlockedJumperPlatformTypes() {
    return Player().unlockedJumperPlatformTypes;
}
void Manager::SetUnlockedJumperPlatformTypes(int count) {
    Save(Keys::JumperPlatforms, Player().unlockedJumperPlatformTypes, count);
}
int Manager::JumperHighScore() {
    return Player().jumperHighScore;
}
void Manager::SetJumperHighScore(int score) {
    Save(Keys::JumperHighscoreV2, Player().jumperHighScore, score);
    SavedData::SaveSoon();
}
int Manager::TrophyLevel() {
    return Player().trophieLevel;
}
void Manager::SetTrophyLevel(int level) {
    Save(Keys::trophieLevel, Player().trophieLevel, level);
    SavedData::SaveSoon();
}
bool Manager::IsGamePlayed(GamesList game) {
    return SavedDataHelper::GetBool(KeyOf(game, "_isPlayed"));
}
void Manager::SetGameAsPlayed(GamesList game) {
    Write(KeyOf(game, "_isPlayed"), true);
}

// The way to a tune through the portal is played on the portal's level.
int Manager::GetCurrentPresetJumperLevel(JumperPresetTypes preset) {
    if (preset == JumperPresetTypes::Portal) return PortalMinigameLevel();
    if (preset != JumperPresetTypes::Normal) return 0;
    return PortalState() == PortalStates::SpawnTune ? PortalMinigameLevel() : MinigameLevel();
}

// --- Tunes

int Manager::GetTunesCount() {
    return Player().tunesWallet;
}
void Manager::AddTunes(int count) {
    SaveTunes(int64_t(GetTunesCount()) + count);
}
void Manager::SpendTunes(int count) {
    SaveTunes(GetTunesCount() - std::max(0, count));
}
void Manager::SetTunes(int count) {
    SaveTunes(count);
}
const std::vector<int>& Manager::AvailableTunes() {
    return Player().availableTunes;
}
void Manager::SetAvailableTunes(std::vector<int> tunes) {
    Save(Keys::AvailableTunes, Player().availableTunes, std::move(tunes));
}
bool Manager::HasDrawingMiniGameTunes() {
    return !Player().availableDrawingTunes.empty();
}

// --- What stands in the rooms

const std::vector<BoomboxType>& Manager::Boomboxes() {
    return Player().boomboxes;
}
void Manager::SetBoomboxes(std::vector<BoomboxType> boomboxes) {
    Save(Keys::Boomboxes, Player().boomboxes, std::move(boomboxes));
}
void Manager::AddBoombox(BoomboxType type) {
    Player().boomboxes.push_back(type);
    Write(NameOf(Keys::Boomboxes), Player().boomboxes);
    SavedData::SaveSoon();
}
bool Manager::IsArcadeToyUnlocked(ToyType toy) {
    return SavedData::GetInt(KeyOf(toy, "_u")) == 1;
}
void Manager::UnlockArcadeToy(ToyType toy) {
    SavedData::SetInt(KeyOf(toy, "_u"), 1);
}
bool Manager::AllArcadeRoomToysUnlocked() {
    return std::ranges::all_of(ARCADE_ROOM_TOYS, IsArcadeToyUnlocked);
}
bool Manager::DressUpSpawned() {
    return Player().isDressUpSpawned;
}
void Manager::SetDressUpSpawned(bool spawned) {
    Save(Keys::DressUpSpawned, Player().isDressUpSpawned, spawned);
}
bool Manager::IsDanceFloorSpawned() {
    return Player().isDanceFloorSpawned;
}
void Manager::SetIsDanceFloorSpawned(bool spawned) {
    Save(Keys::DanceFloorSpawned, Player().isDanceFloorSpawned, spawned);
}
bool Manager::HairColoringSpawned() {
    return Player().isHairColoringSpawned;
}
void Manager::SetHairColoringSpawned(bool spawned) {
    Save(Keys::HairColoringSpawned, Player().isHairColoringSpawned, spawned);
}
bool Manager::IsDanceFloorUnlocked() {
    return ReadBool(Keys::DanceFloorUnlocked);
}
void Manager::SetIsDanceFloorUnlocked(bool unlocked) {
    Write(NameOf(Keys::DanceFloorUnlocked), unlocked);
}

// --- Snow

bool Manager::SnowGlobeFirstTime() {
    return ReadBool(Keys::SnowGlobeFirstTime, true);
}
void Manager::SetSnowGlobeFirstTime(bool first) {
    Write(NameOf(Keys::SnowGlobeFirstTime), first);
}
bool Manager::SnowGlobeSecondTime() {
    return ReadBool(Keys::SnowGlobeSecondTime);
}
void Manager::SetSnowGlobeSecondTime(bool second) {
    Write(NameOf(Keys::SnowGlobeSecondTime), second);
}
bool Manager::TryGetSnowGlobeStartTime(DateTime& date) {
    date = ReadDate(NameOf(Keys::SnowGlobeStartTime));
    return SavedData::HasKey(NameOf(Keys::SnowGlobeStartTime));
}
void Manager::SetSnowGlobeStartTime(const DateTime& date) {
    SetDateTime(Keys::SnowGlobeStartTime, date);
}
bool Manager::TryGetSnowStartTime(DateTime& date) {
    date = ReadDate(NameOf(Keys::SnowStartTime));
    return SavedData::HasKey(NameOf(Keys::SnowStartTime));
}
void Manager::SetSnowStartTime(const DateTime& date) {
    SetDateTime(Keys::SnowStartTime, date);
}

// --- Colouring and dressing up

bool Manager::GetPictureLock(int index) {
    return SavedDataHelper::GetBool(PictureKey(index), true);
}
void Manager::SetPictureLock(int index, bool locked) {
    Write(PictureKey(index), locked);
}
bool Manager::IsPaletteUnlocked(PaletteLockType palette) {
    return SavedDataHelper::GetBool(NameOf(palette));
}
void Manager::UnlockPalette(PaletteLockType palette) {
    Write(NameOf(palette), true);
}
bool Manager::TriedUnlockingPalette() {
    return ReadBool(Keys::TriedUnlockingColorPalette);
}
void Manager::SetTriedUnlockingPalette(bool tried) {
    Write(NameOf(Keys::TriedUnlockingColorPalette), tried);
}
bool Manager::IsDressUpCategoryRolledOut(DressUpCategoryType category) {
    return SavedDataHelper::GetBool(KeyWith("DressUp_RolledOut_", category));
}
void Manager::RolledOutDressUpCategory(DressUpCategoryType category) {
    Write(KeyWith("DressUp_RolledOut_", category), true);
}

// --- Hair colours

bool Manager::IsHairColoringOpenedForFirstTime() {
    return SavedData::GetInt(HC_OPEN_FIRST_TIME_KEY) == 0;
}
void Manager::SetIsHairColoringOpenedForFirstTime(bool first) {
    Write(HC_OPEN_FIRST_TIME_KEY, !first);
}
HairColor Manager::GetCurrentHairColorUnicorn(UnicornTypes type) {
    return HairColor(SavedData::GetInt(KeyWith(HC_SAVE_KEY, type)));
}
void Manager::SaveHairColorUnicorn(UnicornTypes type, HairColor color) {
    Write(KeyWith(HC_SAVE_KEY, type), color);
    SavedData::SaveSoon();
}
HairColor Manager::GetCurrentHairColorFairyGirl() {
    return HairColor(SavedData::GetInt(HC_FAIRY_KEY));
}
void Manager::SaveHairColorFairyGirl(HairColor color) {
    Write(HC_FAIRY_KEY, color);
    SavedData::SaveSoon();
}
LockType Manager::GetHairColorLockType(HairColor color) {
    return LockType(SavedData::GetInt(KeyWith(HC_SAVE_KEY, color)));
}
void Manager::LockHairColorSpray(HairColor color, LockType lock) {
    Write(KeyWith(HC_SAVE_KEY, color), lock);
}
int Manager::GetHairColorSprayCount(HairColor color) {
    return std::max(0, SavedData::GetInt(KeyWith(HC_COUNT_KEY, color)));
}
void Manager::SetColorSprayCount(HairColor color, int count) {
    Write(KeyWith(HC_COUNT_KEY, color), count);
}

// --- Names

bool Manager::TryGetNamingData(UnicornTypes type, NamingData& data) {
    const std::string key = KeyWith(NAMING_SAVE_KEY, type);
    data = SavedDataHelper::GetFromJson<NamingData>(key);
    return SavedData::HasKey(key);
}
std::string Manager::GetName(UnicornTypes type) {
    NamingData data;
    TryGetNamingData(type, data);
    return data.name;
}
void Manager::SetNamingData(UnicornTypes type, const NamingData& data) {
    SavedDataHelper::SetAsJson(KeyWith(NAMING_SAVE_KEY, type), data);
    SavedData::SaveSoon();
}
void Manager::DeleteNamingData(UnicornTypes type) {
    SavedData::DeleteKey(KeyWith(NAMING_SAVE_KEY, type));
}
std::vector<UnicornDressUpItem> Manager::GetSelectedDressUpItems(UnicornTypes except) {
    std::vector<UnicornDressUpItem> items;
    for (int i = 0; i < UNICORN_TYPE_COUNT; i++) {
        const auto type = UnicornTypes(i);
        NamingData data;
        if (type == UnicornTypes::None || type == except || !TryGetNamingData(type, data)) continue;
        if (data.dressUp != UnicornDressUpItem::None) items.push_back(data.dressUp);
    }
    return items;
}

// --- Sound switches

bool Manager::IsMusicOn() {
    return Player().isMusicOn;
}
void Manager::SetIsMusicOn(bool on) {
    Preferences::SetInt("Music", Player().isMusicOn = on);
}
bool Manager::IsSfxOn() {
    return Player().isSfxOn;
}
void Manager::SetIsSfxOn(bool on) {
    Preferences::SetInt("SFX", Player().isSfxOn = on);
}
