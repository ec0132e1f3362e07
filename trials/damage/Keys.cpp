#include "trials/damage/Keys.h"

#include <fnmatch.h>

#include <regex>

#include "engine/system/Names.h"
#include "engine/system/Text.h"

namespace Damage {
namespace {

// Families, with * for anything.
using Patterns = std::vector<const char*>;

struct Reading {
    Patterns keys;
    std::vector<Scenes> scenes;  // beyond the splash, the welcome screen and the main room with its popups
};
// The first that fits holds. A scene that a key names in so many words is visited as well.
const Reading READINGS[] = {
    {{"Naming<pet>"}, {Scenes::Naming}},
    {{"HC_*"}, {Scenes::HairColoring}},
    {{"<pet>_clothes_save"}, {Scenes::DressUp, Scenes::BodyPaint}},
    // Not all pets are in the room, but the one that comes back from the wardrobe is.
    {{"<pet>", "<pet>x", "<pet>z", "<pet>Number", "<pet>_room", "animalId #_first_time_appear"}, {Scenes::DressUp}},
    {{"*_category_items_unlocked"}, {Scenes::DressUp}},
    {{"MinigameLevel", "ToyGiftIndex"}, {Scenes::Jumper}},
    {{"trophieLevel", "BasketRewardsClaimed", "AllTrophiesCollected", "scrollToTrophy"}, {Scenes::Basketball}},
    {{"PictureLocks#", "AvailableDrawingTunes", "Colors", "Effects#", "TriedUnlockingColorPalette"}, {Scenes::Drawing}},
    {{"Walk#", "Jump#", "Stay#", "Formation*"}, {Scenes::DanceFloor}},
    {{"*_u", "UnlockedWithTune_*", "TunesRemaining", "BackstageVisited", "ArcadeEntranceUnlocked", "TrashList",
      "FairyGirlSave", "Boomboxes"},
     {Scenes::ArcadeRoom}},
    // Read in the main room, or in the scene that they name.
    {{"Egg*",
      "baby*",
      "*Counter#",
      "BedSeat*",
      "SortedItemUnlocked#",
      "Matching*",
      "GiftList",
      "AvailableTunes",
      "DressUp*",
      "Dancing*",
      "Jumper*",
      "Portal*",
      "Basketball*",
      "Naming*",
      "*Spawned*",
      "*Unlocked",
      "Snow*",
      "CMTimesUsed",
      "<pet>_savedCombo",
      "AnimalId",
      "LastTime",
      "appExitTime",
      "CoinGiftActive",
      "FirstBonusCoins",
      "dailyBonus*",
      "free_reward_*",
      "LastUsedFreeReward",
      "notif_*",
      "*_isPlayed",
      "Shop*",
      "Tutorial_*",
      "fairy_girl_spawned",
      "FirstTimeIntro"},
     {}},
    // Of the services and the statistics.
    {{"tracked *", "SecondsPlayed_*", "CoinsCount_*", "*launch*", "vemra*", "Vemra*", "player_id", "session_num",
      "total_play_time", "PlayTime", "TimeTrackIndex", "ABSession", "AdsPerMinute", "ActiveDayDate",
      "CurrentDayIndex_v#", "install_referrer_json", "PlayerPref_has_backup", "android_persistentDataPath"},
     {}},
};

// Each start of the game changes these, with chance or with the time. They need only be there.
const Patterns RESTLESS = {"<pet>x",   "<pet>z",         "FairyGirlSave", "*Active#",
                           "BedSeat*", "LastTime",       "appExitTime",   "total_play_time",
                           "PlayTime", "TimeTrackIndex", "AdsPerMinute",  "android_persistentDataPath"};
// Each start reports these, and deletes them.
const Patterns REPORTED = {"SecondsPlayed_*", "CoinsCount_*"};

struct Consequence {
    Patterns keys;
    Patterns changed;
};
// What the game does rightly, if it believes the damaged value or has to do without it.
const Consequence CONSEQUENCES[] = {
    {{"session_num"}, {"ABSession"}},
    {{"ActiveDayDate"}, {"CurrentDayIndex_v#"}},
    {{"CoinsNotAdded"}, {"Coins"}},
};

// Without these, a way may be shut.
const Patterns DOOR_KEYS = {"<pet>", "GamesUnlocked", "Portal", "ArcadeEntranceUnlocked"};

bool Fits(const std::string& key, const Patterns& patterns) {
    const std::string family = FamilyOf(key);
    return std::ranges::any_of(patterns, [&](const char* pattern) { return fnmatch(pattern, family.c_str(), 0) == 0; });
}

// The longest name that is in it: TallRainbow_IAP is not TallRainbow.
UnicornTypes PetNamedIn(const std::string& key) {
    UnicornTypes found = UnicornTypes::None;
    for (int i = 0; i < UNICORN_TYPE_COUNT; i++) {
        const std::string_view name = NameOf(UnicornTypes(i));
        if (key.find(name) == key.npos) continue;
        if (found == UnicornTypes::None || name.size() > NameOf(found).size()) found = UnicornTypes(i);
    }
    return found;
}

// By its name, or by its number.
UnicornTypes OwnerOf(const std::string& key, const Values& saved) {
    for (const auto& [other, number] : saved)
        if (other.ends_with("Number") && key.starts_with("animalId " + number + "_")) return PetNamedIn(other);
    return PetNamedIn(key);
}

bool FollowsFrom(const std::string& key, const std::string& damagedKey) {
    const UnicornTypes pet = PetNamedIn(key);
    if (pet != UnicornTypes::None && pet != PetNamedIn(damagedKey)) return false;
    return std::ranges::any_of(CONSEQUENCES, [&](const Consequence& consequence) {
        return Fits(damagedKey, consequence.keys) && Fits(key, consequence.changed);
    });
}

}  // namespace

std::string FamilyOf(const std::string& key) {
    static const std::regex NUMBER("[0-9]+");
    const UnicornTypes pet = PetNamedIn(key);
    return std::regex_replace(pet == UnicornTypes::None ? key : Text::Replace(key, NameOf(pet), "<pet>"), NUMBER, "#");
}

Tour TourFor(const std::string& key, const Values& saved) {
    Tour tour{.pet = OwnerOf(key, saved), .mayBeShut = Fits(key, DOOR_KEYS)};
    const auto reading = std::ranges::find_if(READINGS, [&](const Reading& each) { return Fits(key, each.keys); });
    for (const Scenes scene : Tour::EVERYWHERE)
        if (reading == std::end(READINGS) || std::ranges::count(reading->scenes, scene) ||
            key.find(NameOf(scene)) != key.npos)
            tour.scenes.push_back(scene);
    if (tour.scenes.empty()) tour.pet = UnicornTypes::None;
    return tour;
}

void CheckNothingElseIsLost(const Values& before, const Values& undamaged, const Values& after,
                            const std::string& damagedKey) {
    std::string losses;
    for (const auto& [key, value] : before) {
        const auto now = after.find(key), expected = undamaged.find(key);
        if (key == damagedKey || expected == undamaged.end() || Fits(key, REPORTED)) continue;
        if (now == after.end())
            losses += key + " is gone; ";
        else if (now->second != value && now->second != expected->second && !Fits(key, RESTLESS) &&
                 !FollowsFrom(key, damagedKey))
            losses += key + " has become " + now->second.substr(0, 40) + "; ";
    }
    if (!losses.empty()) throw TrialFailure(losses);
}

}  // namespace Damage
