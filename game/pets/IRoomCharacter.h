// Common interface of all characters in a room that can be fed or can dance: pets, eggs, newborns and the fairy girl.
// By default, a character can do neither.
#pragma once

#include <functional>

#include "engine/system/Values.h"
#include "game/core/save/PetTypes.h"

class IRoomCharacter {
public:
    virtual RoomCharacterType GetRoomCharacterType() const = 0;
    virtual Vector3 Position() const = 0;

    virtual bool CanEat() const { return false; }
    virtual bool CanWait() const { return false; }
    virtual bool IsEating() const { return false; }
    virtual void WaitForFood() {}
    virtual void Eat(FoodType) {}

    virtual bool CanDance() const { return false; }
    virtual bool IsDancing() const { return false; }
    virtual void StartDancing() {}
    virtual void StopDancing() {}
    std::function<void()> OnDancingStateEnd;  // called once, when the dance is over

    virtual bool CanInteractWithChar() const { return false; }

protected:
    virtual ~IRoomCharacter() = default;
};
