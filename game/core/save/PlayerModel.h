// The values that PlayerDataManager caches in memory. Only the source files of PlayerDataManager include this header.
#pragma once

#include <map>
#include <set>
#include <string>

#include "game/core/save/PlayerDataManager.h"

struct PlayerModel {
    std::map<std::string_view, std::any> keptValues;
    std::map<UnicornTypes, AnimalLifeTypes> animalLifeTypes;
    std::map<UnicornTypes, RoomType> animalRooms;
    std::map<UnicornTypes, DateTime> sleepingZumbles;  // with the time at which each pet wakes up
    std::set<std::string, std::less<>> fixedDataKeysInThisSession;
    bool isMusicOn, isSfxOn;

    PlayerModel();
};

// The first call loads the values from the saved game.
PlayerModel& Player();

inline constexpr SavedKey<AnimalLifeTypes> LIFE_TYPES{"*", AnimalLifeTypes::Null};
inline constexpr SavedKey<RoomType> ROOM_KEY{"*_room", RoomType::Main};
