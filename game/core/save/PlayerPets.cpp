// The part of PlayerDataManager about pets: their stages and rooms, eggs, beds, and the correction of dates from older
// versions.
#include <algorithm>
#include <cmath>

#include "engine/system/Clock.h"
#include "game/core/save/PetNumbers.h"
#include "game/core/save/PlayerDataManager.h"
#include "game/core/save/PlayerModel.h"

using Manager = PlayerDataManager;

// --- Pets

AnimalLifeTypes Manager::GetAnimalLifeType(UnicornTypes type) {
    const auto found = Player().animalLifeTypes.find(type);
    return found == Player().animalLifeTypes.end() ? AnimalLifeTypes::Null : found->second;
}

void Manager::SetAnimalLifeType(UnicornTypes type, AnimalLifeTypes stage) {
    const bool isNew = GetAnimalLifeType(type) != stage;
    LIFE_TYPES[type].Set(Player().animalLifeTypes[type] = stage);
    if (isNew) SavedData::SaveSoon();
}

int Manager::GetAnimalsCount(AnimalLifeTypes stage) {
    return int(std::ranges::count_if(Player().animalLifeTypes, [&](const auto& pet) { return pet.second == stage; }));
}

std::vector<UnicornTypes> Manager::GetAdultUnicorns(bool orderById) {
    std::vector<UnicornTypes> adults;
    for (const auto& [type, stage] : Player().animalLifeTypes)
        if (stage == AnimalLifeTypes::Adult) adults.push_back(type);
    if (orderById) std::ranges::stable_sort(adults, {}, PetNumbers::Of);
    return adults;
}

RoomType Manager::GetLastUsedRoomByAnimal(UnicornTypes type) {
    const auto found = Player().animalRooms.find(type);
    return found == Player().animalRooms.end() ? RoomType::Main : found->second;
}

void Manager::SetRoomForAnimal(UnicornTypes type, RoomType room) {
    ROOM_KEY[type].Set(Player().animalRooms[type] = room);
}

void Manager::AddSleepingZumble(UnicornTypes type, const DateTime& wakingTime) {
    Player().sleepingZumbles[type] = wakingTime;
}
void Manager::RemoveSleepingZumble(UnicornTypes type) {
    Player().sleepingZumbles.erase(type);
}
bool Manager::IsZumbleAsleep(UnicornTypes type) {
    const auto found = Player().sleepingZumbles.find(type);
    return found != Player().sleepingZumbles.end() && Clock::Now() <= found->second;
}

// --- Beds

// `Keys` lists "EggSkipMinutes" after "BedSeat", so the keys of seat 1 begin with "EggSkipMinutes". Saved games contain
// these keys, so don't change them or the order of `Keys`.
std::string Manager::GetBedActiveKey(int seat, int bed) {
    return std::string(NameOf(Keys(seat + int(Keys::BedSeat)))) + "Active" + std::to_string(bed);
}

void Manager::TryFixBedDate(int seat, int bed, int maxSeconds) {
    DateTime start, end;
    if (!LoadAndFixDate(GetBedStartTimeKey(seat, bed), GetBedEndTimeKey(seat, bed), maxSeconds, start, end)) return;
    SetBedSeatStartTime(seat, bed, start);
    SetBedSeatEndTime(seat, bed, end);
}

// --- Dates

// Older versions could save dates with day and month exchanged, which is only possible for days up to 12. If the dates
// of a waiting time look wrong, sets `end` to `maxMinutes` after `start`.
static void TryFixDate(DateTime& end, DateTime& start, const DateTime& lastTime, int maxMinutes) {
    constexpr int MONTHS_TO_DAYS_THRESHOLD = 13;
    if (start.Day() >= MONTHS_TO_DAYS_THRESHOLD || end.Day() >= MONTHS_TO_DAYS_THRESHOLD) return;
    const bool isWrong = start > Clock::Now() || lastTime.Date() < start.Date() || end - start > maxMinutes * 60.0;
    if (!isWrong) return;
    // Remove the fractions of a second.
    start = *DateTime::Of(start.Year(), start.Month(), start.Day(), start.Hour(), start.Minute(), start.Second());
    end = start + maxMinutes * 60.0;
}

bool Manager::LoadAndFixDate(KeyName startKey, KeyName endKey, int maxSeconds, DateTime& start, DateTime& end) {
    start = DateTime();
    end = DateTime::Last();
    if (!Player().fixedDataKeysInThisSession.emplace(startKey).second) return false;
    const bool isEndSound = TryGetUnfixedDateTime(endKey, end);
    const bool isStartSound = TryGetUnfixedDateTime(startKey, start);
    if (!isEndSound || !isStartSound) TryFixDate(end, start, LastTime(), (maxSeconds + 59) / 60);
    return true;
}

void Manager::LoadAndTryFixPortalCooldownTimes(int maxSeconds) {
    DateTime start, end;
    if (!LoadAndFixDate(Keys::PortalCooldownStartTime, Keys::PortalCooldownTime, maxSeconds, start, end)) return;
    PortalCooldownTime.Set(end);
    PortalCooldownStartTime.Set(start);
}
