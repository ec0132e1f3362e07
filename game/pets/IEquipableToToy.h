// The interfaces of toys and of their riders, which are grown pets and the fairy girl. The toy decides when a ride
// begins and ends, and moves the rider during the ride. The rider performs the jumps onto the toy and off it.
#pragma once

#include <functional>

#include "engine/system/Values.h"
#include "game/core/save/PetTypes.h"
#include "game/core/save/WorldTypes.h"
#include "game/core/touch/VemraTouch.h"
#include "game/pets/IPetHolder.h"

class SceneObject;

// The functions of a toy that its rider calls.
class IToy : public IPetHolder {
public:
    virtual ToyType Type() const = 0;
    virtual SceneObject* ToyObject() const = 0;
    virtual void OnRiderTouched(const TouchRef& touch) = 0;
    // Called when the player swipes the rider. Returns true if this ends the ride.
    virtual bool OnRiderSwiped() = 0;
    virtual void BeginRemove() = 0;
    virtual void EndRemove() = 0;
};

class IEquipableToToy {
public:
    // From now on, the toy moves the rider.
    virtual void UseToy(IToy* toy) = 0;
    virtual void BeginEquipToy() = 0;
    // Called for a rider that the player has thrown onto the toy: its jump begins in the air, without a squat.
    virtual void EquipWithForce(Direction direction) = 0;
    virtual void EndEquipToy() = 0;
    virtual void BeginRemove() = 0;
    // Releases the rider, which then avoids toys of the same kind for a while.
    virtual void EndRemove(SceneObject* cooldownObject) = 0;

    // Called each frame during a jump. `onFinish` is called once, after the landing.
    virtual void PerformJumpUpdate(Vector3 start, Vector3 target, std::function<void()> onFinish) = 0;
    virtual Vector3 Position() const = 0;
    virtual void SetPosition(Vector3 position) = 0;
    virtual Quaternion Rotation() const = 0;
    virtual void SetRotation(Quaternion rotation) = 0;

    virtual bool CanUseObject(IToy* toy) = 0;
    virtual bool CanEquip() const = 0;
    virtual bool CanEquipWithForce() const = 0;
    // Whether a toy may start a ride when this character happens to walk into the toy.
    virtual bool CanWanderIn() const { return false; }
    virtual bool IsInToy() const = 0;
    virtual SceneObject* HolderObject() = 0;

protected:
    virtual ~IEquipableToToy() = default;
};
