#include "trials/damage/Keys.h"

#include <fnmatch.h>

#include <ranges>
#include <regex>

#include "engine/system/Names.h"
#include "engine/system/Text.h"

namespace Damage {
namespace {

// Patterns for the keys of saved values: <pet> stands for the name of any pet, # for any number and * for any text.
using Patterns = std::vector<const char*>;

// Some saved values (`keys`) and the scenes that read them (`tour`), in addition to the main room, which every tour
// enters.
struct Reading {
    Patterns keys;
    Tour tour;
    bool steersPlay = false;  // whether a minigame uses these saved values
};
constexpr bool STEERS_PLAY = true;

// For each saved value, the scenes that read it. The first row with a matching pattern applies.
const Reading READINGS[] = {
    {{"<pet>x", "<pet>z", "<pet>Number", "<pet>_room", "animalId #_first_time_appear"}, {.fetchesPet = true}},
    {{"<pet>"}, {.fetchesPet = true, .opensPopups = true}},
    {{"Naming<pet>"}, {{Scenes::Naming}}, STEERS_PLAY},
    {{"HC_*"}, {{Scenes::HairColoring}}, STEERS_PLAY},
    {{"<pet>_clothes_save"}, {{Scenes::DressUp, Scenes::BodyPaint}}, STEERS_PLAY},
    {{"*_category_items_unlocked", "DressUp_RolledOut_*"}, {{Scenes::DressUp}}, STEERS_PLAY},
    {{"MinigameLevel", "ToyGiftIndex", "JumperPlatforms", "JumperHighscoreV#"}, {{Scenes::Jumper}}, STEERS_PLAY},
    {{"Portal", "PortalMinigameLevel", "SpawnedPortalLockedEgg"}, {{Scenes::Portal}}, STEERS_PLAY},
    {{"trophieLevel", "BasketRewardsClaimed", "AllTrophiesCollected", "BasketballHighscore"},
     {{Scenes::Basketball}},
     STEERS_PLAY},
    {{"DancingV#_*"}, {{Scenes::Dancing}}, STEERS_PLAY},
    {{"PictureLocks#", "UnfinishedPicture#", "Colors", "Effects#", "TriedUnlockingColorPalette"}, {{Scenes::Drawing}}},
    {{"NamingVisitedNum"}, {{Scenes::Naming}}},
    {{"Walk#", "Jump#", "Stay#", "Formation*"}, {.scenes = {Scenes::DanceFloor}, .opensPopups = true}},
    {{"*_u", "UnlockedWithTune_*", "TunesRemaining", "BackstageVisited", "ArcadeEntranceUnlocked", "TrashList",
      "FairyGirlSave", "Boomboxes"},
     {{Scenes::ArcadeRoom}}},
    {{"notif_*", "*_isPlayed", "Shop*", "free_reward_*", "LastUsedFreeReward", "GamesUnlocked", "AnimalId", "Coins",
      "tutorialMode"},
     {.opensPopups = true}},
    // Only the main room reads these saved values.
    {{"Egg*",
      "baby*",
      "*Counter#",
      "BedSeat*",
      "SortedItemUnlocked#",
      "Matching*",
      "GiftList",
      "AvailableTunes",
      "Portal*Time",
      "*Spawned",
      "DanceFloorUnlocked",
      "scrollToTrophy",
      "Snow*",
      "CMTimesUsed",
      "<pet>_savedCombo",
      "LastTime",
      "appExitTime",
      "CoinGiftActive",
      "FirstBonusCoins",
      "dailyBonus*",
      "Tutorial_*",
      "fairy_girl_spawned",
      "FirstTimeIntro",
      "CoinsNotAdded"},
     {}},
    // Services and statistics read these saved values as soon as the game starts, so the simulated player needn't enter
    // any further scene to test them. For the "tracked" keys, the game only checks whether they exist.
    {{"tracked *", "SecondsPlayed_*", "CoinsCount_*", "*launch*", "vemra*", "Vemra*", "player_id", "session_num",
      "total_play_time", "PlayTime", "TimeTrackIndex", "ABSession", "AdsPerMinute", "ActiveDayDate",
      "CurrentDayIndex_v#", "install_referrer_json", "save_num", "PlayerPref_*", "android_persistentDataPath"},
     {}},
    {{"*"}, Tour::Everywhere()},
};

// Saved values that matter at a certain moment of the simulated playthrough, for example while a pet sleeps
// ("sleeper"). They are also damaged in the saved game that was copied at that moment.
const std::map<std::string, Patterns> ALIVE = {
    // These lists are empty, since `IsAliveAt` finds the keys of eggs and newborns by the pet's saved life stage.
    {"egg", {}},
    {"newborn", {}},
    {"sleeper", {"BedSeat*", "*Active#", "LastTime"}},
    {"toy-box", {"GiftList", "ToyGiftIndex"}},
    {"tune-hunt", {"AvailableTunes", "TunesRemaining", "Portal", "SpawnedPortalLockedEgg"}},
};
// Keys that contain a pet's number instead of its name.
const Patterns BY_NUMBER = {"animalId #_*", "Egg#", "EggStart#", "EggHatching#", "baby*", "*Counter#"};

// These values change whenever the game is started, randomly or with the time. The trial only checks that they exist.
const Patterns RESTLESS = {"<pet>x",       "<pet>z",         "*Active#",        "FairyGirlSave",
                           "BedSeat*",     "LastTime",       "save_num",        "LastUsedFreeReward",
                           "PlayTime",     "ABSession",      "appExitTime",     "PlayerPref_file_num",
                           "AdsPerMinute", "TimeTrackIndex", "total_play_time", "android_persistentDataPath"};
// The game reports these values to the statistics at each start and then deletes them, so they may be missing.
const Patterns REPORTED = {"SecondsPlayed_*", "CoinsCount_*"};

const Patterns SPRAY_CAN_LOCKS = {"HC_Red", "HC_Pink", "HC_Blue", "HC_Green", "HC_Orange", "HC_Yellow"};

struct Consequence {
    Patterns keys;
    Patterns changed;
};
// Saved values that the game may reset (`changed`) when others (`keys`) are damaged.
const Consequence CONSEQUENCES[] = {
    {{"ActiveDayDate"}, {"CurrentDayIndex_v#"}},
    {{"GiftList"}, {"CoinGiftActive"}},
    {{"EggHatching#"}, {"Egg#", "EggStart#"}},
    {{"babyType#"}, {"babyState#", "babyStatus#"}},  // a newborn whose type is damaged hatches again
    {{"dailyBonusIndex"}, {"dailyBonusDate"}},       // a damaged index can restart the week of daily bonuses
    {{"<pet>"}, {"<pet>Number", "AnimalId"}},  // if the pet is lost, the player may get it again, with a new number
    {{"<pet>Number"}, {"AnimalId"}},           // an egg or newborn without a valid number gets the next free one
    {{"*_u"}, {"UnlockedWithTune_*"}},         // both values store whether the same padlock is open
    {{"HC_Count*"}, SPRAY_CAN_LOCKS},          // a damaged count can add uses, and a can with uses has no price
    {{"HC_Opened"}, SPRAY_CAN_LOCKS},          // a damaged value can count as a first visit: the salon locks cans anew
    {{"HC_Opened"}, {"HC_Count*"}},  // a damaged value can count as a first visit: most empty cans get one use
};

// If one of these values is damaged, the player may get coins or boxes twice, but must not lose any.
const Patterns WINDFALLS = {"CoinsNotAdded", "BasketRewardsClaimed", "dailyBonusIndex", "dailyBonusDate",
                            "appExitTime"};

// Saved values that match the same pattern are read by the same code, so a short test damages only one of them.
const Patterns READ_ALIKE = {"tracked *",          "notif_*",   "*_isPlayed",          "SecondsPlayed_*",
                             "CoinsCount_*",       "HC_Count*", "DressUp_RolledOut_*", "*_category_items_unlocked",
                             "UnlockedWithTune_*", "*_u",       "Formation*"};

// If one of these saved values is damaged, some scenes may be locked.
const Patterns DOOR_KEYS = {"<pet>", "GamesUnlocked", "Portal", "ArcadeEntranceUnlocked"};

// Returns the pet whose name the key contains. If two pets fit, such as TallRainbow and TallRainbow_IAP, the longer
// name wins.
UnicornTypes PetNamedIn(const std::string& key) {
    UnicornTypes found = UnicornTypes::None;
    for (int i = 0; i < UNICORN_TYPE_COUNT; i++) {
        const std::string_view name = NameOf(UnicornTypes(i));
        if (key.find(name) == key.npos) continue;
        if (found == UnicornTypes::None || name.size() > NameOf(found).size()) found = UnicornTypes(i);
    }
    return found;
}

const std::regex NUMBER("[0-9]+");

// Replaces names and numbers by placeholders. "TallEmox", the x coordinate of the pet TallEmo, becomes "<pet>x", and
// "Egg12" becomes "Egg#".
std::string FormOf(const std::string& key) {
    const UnicornTypes pet = PetNamedIn(key);
    return std::regex_replace(pet == UnicornTypes::None ? key : Text::Replace(key, NameOf(pet), "<pet>"), NUMBER, "#");
}

bool Fits(const std::string& key, const Patterns& patterns) {
    const std::string form = FormOf(key);
    return std::ranges::any_of(patterns, [&](const char* pattern) { return fnmatch(pattern, form.c_str(), 0) == 0; });
}

// Finds the pet by the name or the number in the key.
UnicornTypes OwnerOf(const std::string& key, const Values& saved) {
    std::smatch digits;
    if (!Fits(key, BY_NUMBER) || !std::regex_search(key, digits, NUMBER)) return PetNamedIn(key);
    for (const auto& [other, number] : saved)
        if (other.ends_with("Number") && number == digits.str()) return PetNamedIn(other);
    return UnicornTypes::None;
}

bool IsAt(AnimalLifeTypes stage, UnicornTypes pet, const Values& saved) {
    const auto found = saved.find(std::string(NameOf(pet)));
    return found != saved.end() && found->second == std::to_string(int(stage));
}

const Reading& ReadingOf(const std::string& key) {
    return *std::ranges::find_if(READINGS, [&](const Reading& reading) { return Fits(key, reading.keys); });
}

bool MayChange(const std::string& key, const std::string& from, const std::string& to, const std::string& damagedKey) {
    if (Fits(key, RESTLESS)) return true;
    if (key == "Coins") return Fits(damagedKey, WINDFALLS) && std::stoi(to) > std::stoi(from);
    if (key == "GiftList") return Fits(damagedKey, WINDFALLS) && to.starts_with(from.substr(0, from.rfind(']')));
    const UnicornTypes pet = PetNamedIn(key);
    if (pet != UnicornTypes::None && pet != PetNamedIn(damagedKey)) return false;
    return std::ranges::any_of(CONSEQUENCES, [&](const Consequence& consequence) {
        return Fits(damagedKey, consequence.keys) && Fits(key, consequence.changed);
    });
}

}  // namespace

std::string FamilyOf(const std::string& key) {
    const auto alike = std::ranges::find_if(READ_ALIKE, [&](const char* pattern) { return Fits(key, {pattern}); });
    return alike == READ_ALIKE.end() ? FormOf(key) : *alike;
}

std::vector<std::string> Moments() {
    const auto names = std::views::keys(ALIVE);
    return {names.begin(), names.end()};
}

bool IsAliveAt(const std::string& moment, const std::string& key, const Values& saved) {
    if (Fits(key, {"tracked *"})) return false;
    if (moment == "egg") return IsAt(AnimalLifeTypes::Egg, OwnerOf(key, saved), saved);
    if (moment == "newborn") return IsAt(AnimalLifeTypes::Newborn, OwnerOf(key, saved), saved);
    return ALIVE.contains(moment) && Fits(key, ALIVE.at(moment));
}

Tour TourFor(const std::string& key, const Values& saved) {
    Tour tour = ReadingOf(key).tour;
    if (tour.fetchesPet || !tour.scenes.empty()) tour.pet = OwnerOf(key, saved);
    tour.raisesYoung = IsAliveAt("egg", key, saved) || IsAliveAt("newborn", key, saved);
    tour.mayBeShut = Fits(key, DOOR_KEYS);
    return tour;
}

bool SteersPlay(const std::string& key) {
    return ReadingOf(key).steersPlay;
}

void CheckNothingElseIsLost(const Values& before, const Values& undamaged, const Values& after,
                            const std::string& damagedKey) {
    std::string losses;
    for (const auto& [key, value] : before) {
        const auto now = after.find(key), expected = undamaged.find(key);
        if (key == damagedKey || expected == undamaged.end() || Fits(key, REPORTED)) continue;
        if (now == after.end())
            losses += key + " is gone; ";
        else if (now->second != value && now->second != expected->second &&
                 !MayChange(key, value, now->second, damagedKey))
            losses += key + " has become " + now->second.substr(0, 40) + "; ";
    }
    if (!losses.empty()) throw TrialFailure(losses);
}

}  // namespace Damage
