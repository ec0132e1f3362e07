/*
 * Conditions are loaded on first use, together with a snapshot of whether each is met. Queries
 * ignore the snapshot and work out the answer from the player's current pets. The update methods
 * compare the two, store the new state and raise the event for each difference, so listeners hear
 * of a change only after an update call for the matching lock type.
 */
#include "game/economy/UnlockConditionsManager.h"

#include "engine/system/Log.h"
#include "engine/system/PerRun.h"
#include "game/core/save/PlayerDataManager.h"
#include "sdk/core/save/PerGame.h"

namespace {

constexpr std::string_view UNLOCK_CONDITIONS_DATA_FOLDER = "UnlockConditions";
constexpr UnlockCondition MINIGAME_CONDITIONS[] = {UnlockCondition::Jumper, UnlockCondition::Drawing,
                                                   UnlockCondition::Basketball, UnlockCondition::Dancing};

PerGame<std::vector<std::shared_ptr<UnlockConditionData>>> unlockConditions;
PerRun<Event<UnlockCondition, bool>> conditionChanged;

const std::vector<std::shared_ptr<UnlockConditionData>>& AllConditions() {
    if (unlockConditions->empty()) {
        unlockConditions = Assets::LoadAll<UnlockConditionData>(UNLOCK_CONDITIONS_DATA_FOLDER);
        // Conditions that are already met at loading count as reported, so the first update
        // doesn't announce them as new.
        for (const auto& data : *unlockConditions) data->IsAchieved = data->IsMetNow();
    }
    return unlockConditions;
}

}  // namespace

bool UnlockConditionData::IsMetNow() const {
    switch (defaultLock) {
        case UnlockConditionLockType::Animal:
            return PlayerDataManager::GetAnimalLifeType(UnicornType()) == AnimalLifeTypes::Adult;
        case UnlockConditionLockType::AnimalCount:
            return PlayerDataManager::GetAnimalsCount(AnimalLifeTypes::Adult) >= unicornCount;
        case UnlockConditionLockType::AlwaysUnlocked:
            return true;
    }
    return false;
}

Event<UnlockCondition, bool>& UnlockConditionsManager::OnConditionChanged() {
    // Load the conditions first, so that a new listener isn't notified of activities that are already unlocked.
    AllConditions();
    return conditionChanged;
}

bool UnlockConditionsManager::IsConditionAchieved(UnlockCondition condition) {
    const UnlockConditionData* data = TryGetCondition(condition);
    // This can already be true before listeners have been notified. A condition that isn't defined
    // counts as locked.
    return data && data->IsMetNow();
}

const UnlockConditionData* UnlockConditionsManager::TryGetCondition(UnlockCondition condition) {
    // If two entries define the same condition, the first one loaded wins.
    for (const auto& data : AllConditions())
        if (data->unlockCondition == condition) return data.get();
    Log::Error("Condition " + std::string(NameOf(condition)) + " not defined in UnlockConditionsManager");
    return nullptr;
}

int UnlockConditionsManager::UnlockedMinigamesCount() {
    return int(std::ranges::count_if(MINIGAME_CONDITIONS, IsConditionAchieved));
}

void UnlockConditionsManager::UpdateConditionStates(UnlockConditionLockType lock) {
    for (const auto& data : AllConditions()) {
        // If 3 adults are needed and the count rises from 2 to 3, IsMetNow is true while
        // IsAchieved is still false, so the event is raised with true. The next call finds both
        // equal and skips. A condition that stops being met is reported too, with false.
        if (data->defaultLock != lock || data->IsAchieved == data->IsMetNow()) continue;
        // Stored before the event, so that a handler that starts another update doesn't get the
        // same change again.
        data->IsAchieved = !data->IsAchieved;
        (*conditionChanged)(data->unlockCondition, data->IsAchieved);
    }
}

void UnlockConditionsManager::UpdateAllConditionStates() {
    using enum UnlockConditionLockType;
    for (const UnlockConditionLockType lock : {Animal, AnimalCount, AlwaysUnlocked}) UpdateConditionStates(lock);
}
