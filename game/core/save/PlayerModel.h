// What PlayerDataManager keeps in memory. For its own parts alone.
#pragma once

#include <map>
#include <set>
#include <string>

#include "game/core/save/PlayerDataManager.h"

struct PlayerModel {
    std::map<std::string_view, std::any> keptValues;
    std::map<UnicornTypes, AnimalLifeTypes> animalLifeTypes;
    std::map<UnicornTypes, RoomType> animalRooms;
    std::vector<UnicornTypes> sleepingZumbles;
    std::set<std::string, std::less<>> fixedDataKeysInThisSession;
    bool isMusicOn, isSfxOn;

    PlayerModel();
};

// Read from the store when the game first asks for anything.
PlayerModel& Player();

inline constexpr SavedKey<AnimalLifeTypes> LIFE_TYPES{"*", AnimalLifeTypes::Null};
inline constexpr SavedKey<RoomType> ROOM_KEY{"*_room", RoomType::Main};
