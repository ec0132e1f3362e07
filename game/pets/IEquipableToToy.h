// Who can ride a toy: grown pets, and the fairy girl. The toy says when the ride begins and ends and where the rider is
// meanwhile; the rider jumps there and back by itself.
#pragma once

#include <functional>

#include "engine/system/Values.h"
#include "game/core/save/PetTypes.h"
#include "game/core/save/WorldTypes.h"
#include "game/core/touch/VemraTouch.h"
#include "game/pets/IPetHolder.h"

class SceneObject;

// What a rider knows of its toy.
class IToy : public IPetHolder {
public:
    virtual ToyType Type() const = 0;
    virtual SceneObject* ToyObject() const = 0;
    virtual void OnRiderTouched(const TouchRef& touch) = 0;
    // False if a swipe doesn't end its rides.
    virtual bool OnRiderSwiped() = 0;
    virtual void BeginRemove() = 0;
    virtual void EndRemove() = 0;
};

class IEquipableToToy {
public:
    // The rider stops moving by itself.
    virtual void UseToy(IToy* toy) = 0;
    virtual void BeginEquipToy() = 0;
    // It was thrown in, so it is in the air already.
    virtual void EquipWithForce(Direction direction) = 0;
    virtual void EndEquipToy() = 0;
    virtual void BeginRemove() = 0;
    // Free again, but not for the same kind of toy at once.
    virtual void EndRemove(SceneObject* cooldownObject) = 0;

    // Once a frame while it travels; tells once that it has arrived.
    virtual void PerformJumpUpdate(Vector3 start, Vector3 target, std::function<void()> onFinish) = 0;
    virtual Vector3 Position() const = 0;
    virtual void SetPosition(Vector3 position) = 0;
    virtual Quaternion Rotation() const = 0;
    virtual void SetRotation(Quaternion rotation) = 0;

    virtual bool CanUseObject(IToy* toy) = 0;
    virtual bool CanEquip() const = 0;
    virtual bool CanEquipWithForce() const = 0;
    // It has nothing better to do, and was not flung past.
    virtual bool CanWanderIn() const { return false; }
    virtual bool IsInToy() const = 0;
    virtual SceneObject* HolderObject() = 0;

protected:
    virtual ~IEquipableToToy() = default;
};
