// Decides which activities are open. They open as pets grow up, under the conditions in data/UnlockConditions. Doors,
// menus and shelves ask this class, and are notified of changes.
#pragma once

#include "engine/scene/Assets.h"
#include "engine/scene/Event.h"
#include "game/economy/UnicornSpawnData.h"

// clang-format off
enum class UnlockCondition {
    Jumper, Drawing, Basketball, Dancing, HairColoring, Naming, DressUp, FairyGirl, BodyPainting,
};
// clang-format on

enum class UnlockConditionLockType { Animal, AnimalCount, AlwaysUnlocked };

struct UnlockConditionData : DataFile<UnlockConditionData> {
    UnlockCondition unlockCondition = UnlockCondition::Jumper;
    UnlockConditionLockType defaultLock = UnlockConditionLockType::Animal;
    std::shared_ptr<UnicornSpawnData> unicornData;  // if `defaultLock` is `Animal`: the pet that must be an adult
    int unicornCount = 0;                           // if `defaultLock` is `AnimalCount`: number of adults needed
    RECORD(unlockCondition, defaultLock, unicornData, unicornCount)

    bool IsAchieved = false;  // the state that was last reported to the handlers

    UnicornTypes UnicornType() const { return unicornData ? unicornData->unicornType : UnicornTypes::None; }
    bool IsMetNow() const;
};

class UnlockConditionsManager {
public:
    // Raised with the condition and whether it is fulfilled now.
    static Event<UnlockCondition, bool>& OnConditionChanged();

    static bool IsConditionAchieved(UnlockCondition condition);
    // Returns null and logs an error if this condition isn't defined.
    static const UnlockConditionData* TryGetCondition(UnlockCondition condition);
    static int UnlockedMinigamesCount();

    // Must be called when a pet has grown up, since that can unlock activities.
    static void UpdateConditionStates(UnlockConditionLockType lock);
    static void UpdateAllConditionStates();
};
