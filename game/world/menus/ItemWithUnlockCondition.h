// An object that is in the room only while an activity is unlocked. `Init` is called when the room is loaded, and each
// time the activity is locked or unlocked.
#pragma once

#include "engine/scene/Component.h"
#include "game/economy/UnlockConditionsManager.h"
#include "game/world/RoomThing.h"

class ItemWithUnlockCondition : public Component, public IRoomThing {
public:
    AUTHORED(Component)

    void Init() { Init(UnlockConditionsManager::IsConditionAchieved(Condition())); }
    void OnRoomLoad() override { Init(); }

protected:
    virtual UnlockCondition Condition() const = 0;
    virtual void Init(bool unlocked) = 0;

    void OnEnable() override {
        UnlockConditionsManager::OnConditionChanged().Add(this, [this](UnlockCondition condition, bool achieved) {
            if (condition == Condition()) Init(achieved);
        });
    }
    void OnDisable() override { UnlockConditionsManager::OnConditionChanged().Remove(this); }
};
