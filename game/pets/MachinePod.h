// A seat of a machine, for a grown pet or the fairy girl. It does nothing by itself: its machine fills and empties it.
#pragma once

#include "engine/physics/TouchShape.h"
#include "game/pets/IPetHolder.h"

class MachinePod;

class IEquipableToPod {
public:
    virtual void PutInsidePod(MachinePod* pod) = 0;
    virtual void RemoveFromPod() = 0;
    virtual bool IsInPod() const = 0;

protected:
    virtual ~IEquipableToPod() = default;
};

class MachinePod : public Component, public IPetHolder {
public:
    Needed<TouchShape> boxCol;  // what a drop must hit; off while somebody sits here
    Needed<SceneObject> podSnap;
    AUTHORED(Component, boxCol, podSnap)

    Ref<IEquipableToPod> EquippedObject;
    // None if the seat is empty or the fairy girl's.
    BaseAnimalBehaviour* Animal() const;
    // Meanwhile neither a finger nor the shop gets its pet.
    virtual bool IsWorking() const { return false; }

    void LetGo(BaseAnimalBehaviour&) override;
};
