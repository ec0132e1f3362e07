/*
 * Loads the saved game on first use and keeps its values in memory. `Player` creates the
 * `PlayerModel` and puts repaired values into its cache, from which each `KeptKey` then reads
 * through `KeptValue`. Whatever gets a cached value therefore triggers the loading by itself, and
 * no separate call is needed. The other functions build on these keys: they limit the number of
 * tunes, extend the list of boomboxes and gather choices made when naming pets.
 */
#include "game/core/save/PlayerDataManager.h"

#include <algorithm>

#include "engine/system/Clock.h"
#include "engine/system/Log.h"
#include "engine/system/Preferences.h"
#include "game/core/save/PlayerModel.h"
#include "sdk/core/save/PerGame.h"

using Manager = PlayerDataManager;

static constexpr ToyType ARCADE_ROOM_TOYS[] = {ToyType::AirHockey, ToyType::HammerToy, ToyType::CottonCandyMachine,
                                               ToyType::Karaoke};
// Applied both when reading and when writing, so a damaged count is limited too.
static constexpr int MOST_TUNES = 1'000'000;

// --- Loading

static PerGame<std::optional<PlayerModel>> model;

static std::vector<BoomboxType> ReadBoomboxes() {
    std::vector<BoomboxType> boomboxes = Manager::GetFromJson<std::vector<BoomboxType>>(Manager::Boomboxes.name);
    std::erase_if(boomboxes, [](BoomboxType type) {
        const bool isReal = type != BoomboxType::None && !NameOf(type).empty();
        if (!isReal)
            Log::Warning("There is no boombox " + std::to_string(int(type)) +
                         "; ignoring this entry of the saved game");
        // `NameOf` gives no name for numbers outside the enumeration, so these are removed along
        // with `None`.
        return !isReal;
    });
    return boomboxes;
}

// Returns when the player was last in a room. The rooms save this time with the month before the day. If they have
// saved a time in the future, returns the current time.
static DateTime ReadLastTime() {
    const std::string lastVisit = SavedData::GetString(Manager::LastTime.name);
    DateTime date;
    const auto general = DateTime::FromGeneral(lastVisit);
    // A text that only this second call can read is returned as it is, without the limit to the
    // current time.
    if (!general && SavedDataHelper::TryGetUnfixedDateTime(lastVisit, date)) return date;
    return std::min(general.value_or(date), Clock::Now());
}

PlayerModel& Player() {
    if (!*model) {
        // The model must exist before the next lines, since `KeptValue` calls `Player` again and
        // would otherwise recurse without end.
        model->emplace();
        // Filling the cache first makes `LastTime()` and `Boomboxes()` return the repaired values
        // instead of reading the raw ones.
        KeptValue(Manager::LastTime.name) = ReadLastTime();
        KeptValue(Manager::Boomboxes.name) = ReadBoomboxes();
        // Create the keys that a new saved game doesn't contain yet.
        SavedKey<PortalStates>{Manager::PortalState.name}.Set(Manager::PortalState());
        SavedKey<int>{Manager::MinigameLevel.name}.Set(Manager::MinigameLevel());
    }
    return **model;
}

std::any& KeptValue(std::string_view key) {
    return Player().keptValues[key];
}

// Runs inside `emplace`, while `model` still counts as empty. Nothing here may call `Player` or
// read a `KeptKey`, since that would start the loading again.
PlayerModel::PlayerModel() {
    for (int i = 0; i < UNICORN_TYPE_COUNT; i++) {
        const auto type = UnicornTypes(i);
        AnimalLifeTypes& stage = animalLifeTypes[type];
        // A damaged number becomes the nearest valid stage; for example, 7 becomes `Adult`.
        stage = std::clamp(LIFE_TYPES[type](), AnimalLifeTypes::Null, AnimalLifeTypes::Adult);
        animalRooms[type] = ROOM_KEY[type]();
    }
    isMusicOn = Preferences::GetInt("Music", 1) == 1;
    isSfxOn = Preferences::GetInt("SFX", 1) == 1;
}

// --- Minigames

int Manager::GetCurrentPresetJumperLevel(JumperPresetTypes preset) {
    if (preset == JumperPresetTypes::Portal) return PortalMinigameLevel();
    if (preset != JumperPresetTypes::Normal) return 0;
    // While the portal is in the state `SpawnTune`, the normal game also uses the portal's level.
    return PortalState() == PortalStates::SpawnTune ? PortalMinigameLevel() : MinigameLevel();
}

// --- Tunes

static int Tunes(int64_t count) {
    return int(std::clamp<int64_t>(count, 0, MOST_TUNES));
}

int Manager::GetTunesCount() {
    return Tunes(TUNES_KEY());
}
void Manager::AddTunes(int count) {
    // Adds in 64 bits, since 1,000,000 plus a very large `count` would overflow an int before the
    // limit applies.
    TUNES_KEY.Set(Tunes(int64_t(GetTunesCount()) + count));
}
void Manager::SpendTunes(int count) {
    // A negative `count` takes nothing. Spending 8 of 5 tunes leaves 0 and reports no failure, so
    // callers must check the count beforehand.
    TUNES_KEY.Set(Tunes(GetTunesCount() - std::max(0, count)));
}
void Manager::SetTunes(int count) {
    TUNES_KEY.Set(Tunes(count));
}

// --- Boomboxes and toys

void Manager::AddBoombox(BoomboxType type) {
    // Works on a copy, since `Boomboxes()` returns a reference to the cached list. Duplicates are
    // kept. `Set` stores the whole list, so entries that were ignored when loading disappear from
    // the saved game here.
    std::vector<BoomboxType> boomboxes = Boomboxes();
    boomboxes.push_back(type);
    Boomboxes.Set(std::move(boomboxes));
    SavedData::SaveSoon();
}
bool Manager::AllArcadeRoomToysUnlocked() {
    return std::ranges::all_of(ARCADE_ROOM_TOYS, IsArcadeToyUnlocked);
}

// --- Names

std::string NamingData::ToString() const {
    const auto text = [](auto value) { return std::string(NameOf(value)); };
    return "Name: " + name + "; color: " + text(color) + "; hobby: " + text(hobby) + "; bff: " + text(bff) +
           "; dress up: " + text(dressUp);
}

std::vector<UnicornDressUpItem> Manager::GetSelectedDressUpItems(UnicornTypes except) {
    std::vector<UnicornDressUpItem> items;
    for (int i = 0; i < UNICORN_TYPE_COUNT; i++) {
        const auto type = UnicornTypes(i);
        NamingData data;
        // Skips the placeholder `None`, which lies in the middle of the enumeration, and pets
        // without naming data.
        if (type == UnicornTypes::None || type == except || !TryGetNamingData(type, data)) continue;
        // Two pets with the same item add it twice.
        if (data.dressUp != UnicornDressUpItem::None) items.push_back(data.dressUp);
    }
    return items;
}

// --- Sound switches

bool Manager::IsMusicOn() {
    return Player().isMusicOn;
}
void Manager::SetIsMusicOn(bool on) {
    // Updates the model and the preferences together, so that `IsMusicOn` agrees with the stored 0
    // or 1.
    Preferences::SetInt("Music", Player().isMusicOn = on);
}
bool Manager::IsSfxOn() {
    return Player().isSfxOn;
}
void Manager::SetIsSfxOn(bool on) {
    Preferences::SetInt("SFX", Player().isSfxOn = on);
}
