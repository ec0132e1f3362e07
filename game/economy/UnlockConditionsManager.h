// Which activities are open. They open as pets grow up; what each one waits for stands in data/UnlockConditions. Doors,
// menus and shelves ask here, and listen for the moment when it changes.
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
    std::shared_ptr<UnicornSpawnData> unicornData;  // `Animal`: who must be grown
    int unicornCount = 0;                           // `AnimalCount`: how many
    RECORD(unlockCondition, defaultLock, unicornData, unicornCount)

    bool IsAchieved = false;  // as the listeners know it

    UnicornTypes UnicornType() const { return unicornData ? unicornData->unicornType : UnicornTypes::None; }
    bool IsMetNow() const;
};

class UnlockConditionsManager {
public:
    // The condition, and whether it is achieved now.
    static Event<UnlockCondition, bool>& OnConditionChanged();

    static bool IsConditionAchieved(UnlockCondition condition);
    // None, and an error in the log, if nothing defines it.
    static const UnlockConditionData* TryGetCondition(UnlockCondition condition);
    static int UnlockedMinigamesCount();

    // For whoever lets a pet grow up: tells the listeners what that has changed.
    static void UpdateConditionStates(UnlockConditionLockType lock);
    static void UpdateAllConditionStates();
};
