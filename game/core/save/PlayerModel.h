// What PlayerDataManager keeps in memory, and the short forms in which its parts read and write. For those alone.
#pragma once

#include <map>
#include <set>
#include <string>

#include "game/core/save/PlayerDataManager.h"

using Keys = PlayerDataManager::SavedDataKeys;

struct PlayerModel {
    PortalStates portalState;
    int minigameLevel, portalMinigameLevel, unlockedJumperPlatformTypes, jumperHighScore, portalClosedTimes,
        trophieLevel, tunesWallet;
    bool spawnedPortalLockedEgg, isMusicOn, isSfxOn, isDressUpSpawned, isDanceFloorSpawned, isHairColoringSpawned;
    std::vector<int> availableTunes, availableDrawingTunes;
    std::vector<BoomboxType> boomboxes;
    std::map<UnicornTypes, AnimalLifeTypes> animalLifeTypes;
    std::map<UnicornTypes, RoomType> animalRooms;
    std::vector<UnicornTypes> sleepingZumbles;
    std::set<std::string, std::less<>> fixedDataKeysInThisSession;
    DateTime lastTime;
    DateTime portalCooldownTime, portalCooldownStartTime;  // come with the repair of their dates

    PlayerModel();
};

// Read from the store when the run first asks for anything.
PlayerModel& Player();

template <class E>
std::string KeyOf(E value, std::string_view end = "") {
    return std::string(NameOf(value)) + std::string(end);
}

inline std::string RoomKey(UnicornTypes type) {
    return KeyOf(type, "_room");
}

inline void Write(std::string_view key, bool value) {
    SavedDataHelper::SetBool(key, value);
}
inline void Write(std::string_view key, int value) {
    SavedData::SetInt(key, value);
}
inline void Write(std::string_view key, const DateTime& value) {
    SavedDataHelper::SetDateTime(key, value);
}
template <class E>
requires std::is_enum_v<E>
void Write(std::string_view key, E value) {
    SavedData::SetInt(key, int(value));
}
template <class T>
void Write(std::string_view key, const std::vector<T>& list) {
    SavedDataHelper::SetAsJson(key, list);
}

// Into the cache and into the store.
template <class T>
void Save(Keys key, T& field, T value) {
    field = std::move(value);
    Write(NameOf(key), field);
}

DateTime ReadDate(std::string_view key);
