// The part of PlayerDataManager that knows the pets: their stages and rooms, eggs, beds, and dates that older games
// left behind.
#include <algorithm>
#include <cmath>

#include "engine/system/Clock.h"
#include "game/core/save/PetNumbers.h"
#include "game/core/save/PlayerDataManager.h"
#include "game/core/save/PlayerModel.h"

using Manager = PlayerDataManager;

DateTime ReadDate(std::string_view key) {
    DateTime date;
    SavedDataHelper::TryGetUnfixedDateTimeByKey(key, date);
    return date;
}

// --- Pets

AnimalLifeTypes Manager::GetAnimalLifeType(UnicornTypes type) {
    const auto found = Player().animalLifeTypes.find(type);
    return found == Player().animalLifeTypes.end() ? AnimalLifeTypes::Null : found->second;
}

void Manager::SetAnimalLifeType(UnicornTypes type, AnimalLifeTypes stage) {
    const bool isNew = GetAnimalLifeType(type) != stage;
    Write(NameOf(type), Player().animalLifeTypes[type] = stage);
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
    Write(RoomKey(type), Player().animalRooms[type] = room);
}

void Manager::AddSleepingZumble(UnicornTypes type) {
    if (!IsZumbleAsleep(type)) Player().sleepingZumbles.push_back(type);
}
void Manager::RemoveSleepingZumble(UnicornTypes type) {
    std::erase(Player().sleepingZumbles, type);
}
bool Manager::IsZumbleAsleep(UnicornTypes type) {
    return std::ranges::find(Player().sleepingZumbles, type) != Player().sleepingZumbles.end();
}

// --- Eggs

static std::string EggKey(Keys key, int id) {
    return KeyOf(key) + std::to_string(id);
}

DateTime Manager::GetEggStartHatchTime(int id) {
    return ReadDate(EggKey(Keys::EggStart, id));
}
void Manager::SetEggStartHatchTime(int id, const DateTime& date) {
    Write(EggKey(Keys::EggStart, id), date);
}
DateTime Manager::GetEggEndHatchTime(int id) {
    return ReadDate(EggKey(Keys::Egg, id));
}
void Manager::SetEggEndHatchTime(int id, const DateTime& date) {
    Write(EggKey(Keys::Egg, id), date);
}
int Manager::GetEggSkipTime(int id) {
    return SavedData::GetInt(EggKey(Keys::EggSkipMinutes, id));
}
void Manager::SetEggSkipTime(int id, int skipMinutes) {
    Write(EggKey(Keys::EggSkipMinutes, id), skipMinutes);
}

// --- Beds

static std::string SeatKey(Keys key, int seat, int bed) {
    return KeyOf(key) + std::to_string(seat) + std::to_string(bed);
}

std::string Manager::GetBedStartTimeKey(int seat, int bed) {
    return SeatKey(Keys::BedSeatStart, seat, bed);
}
std::string Manager::GetBedEndTimeKey(int seat, int bed) {
    return SeatKey(Keys::BedSeat, seat, bed);
}
// The seats after the first use the names of the keys that follow "BedSeat"; saved games hold them so.
std::string Manager::GetBedActiveKey(int seat, int bed) {
    return KeyOf(Keys(seat + int(Keys::BedSeat)), "Active") + std::to_string(bed);
}
DateTime Manager::GetBedSeatStartTime(int seat, int bed) {
    return ReadDate(GetBedStartTimeKey(seat, bed));
}
void Manager::SetBedSeatStartTime(int seat, int bed, const DateTime& date) {
    Write(GetBedStartTimeKey(seat, bed), date);
}
DateTime Manager::GetBedSeatEndTime(int seat, int bed) {
    return ReadDate(GetBedEndTimeKey(seat, bed));
}
void Manager::SetBedSeatEndTime(int seat, int bed, const DateTime& date) {
    Write(GetBedEndTimeKey(seat, bed), date);
}
bool Manager::GetBedSeatActive(int seat, int bed) {
    return SavedDataHelper::GetBool(GetBedActiveKey(seat, bed));
}
void Manager::SetBedSeatActive(int seat, int bed, bool active) {
    Write(GetBedActiveKey(seat, bed), active);
}

void Manager::TryFixBedDate(int seat, int bed, int maxSeconds) {
    DateTime start, end;
    if (!LoadAndFixDate(GetBedStartTimeKey(seat, bed), GetBedEndTimeKey(seat, bed), maxSeconds, start, end)) return;
    SetBedSeatStartTime(seat, bed, start);
    SetBedSeatEndTime(seat, bed, end);
}

// --- Dates

DateTime Manager::LastTime() {
    return Player().lastTime;
}
void Manager::SetLastTime(const DateTime& date) {
    Save(Keys::LastTime, Player().lastTime, date);
}
void Manager::SetDateTime(SavedDataKeys key, const DateTime& date) {
    Write(NameOf(key), date);
}

// Day and month can only have been exchanged where both could be a month. A span that began in the future or after the
// last visit, or is longer than it can be, begins as it says and lasts as long as it may.
static void TryFixDate(DateTime& end, DateTime& start, const DateTime& lastTime, int maxMinutes) {
    constexpr int MONTHS_TO_DAYS_THRESHOLD = 13;
    if (start.Day() >= MONTHS_TO_DAYS_THRESHOLD || end.Day() >= MONTHS_TO_DAYS_THRESHOLD) return;
    const bool isWrong = start > Clock::Now() || lastTime.Date() < start.Date() || end - start > maxMinutes * 60.0;
    if (!isWrong) return;
    start = *DateTime::Of(start.Year(), start.Month(), start.Day(), start.Hour(), start.Minute(), start.Second());
    end = start + maxMinutes * 60.0;
}

bool Manager::LoadAndFixDate(std::string_view startKey, std::string_view endKey, int maxSeconds, DateTime& start,
                             DateTime& end) {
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
    if (!LoadAndFixDate(NameOf(Keys::PortalCooldownStartTime), NameOf(Keys::PortalCooldownTime), maxSeconds, start,
                        end))
        return;
    SetPortalCooldownTime(end);
    SetPortalCooldownStartTime(start);
}
