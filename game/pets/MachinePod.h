// A seat in a machine for a grown pet or the fairy girl. The machine puts them in and takes them out.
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
    // The area in which the player can drop a pet into the pod. It is switched off while the pod is occupied.
    Needed<TouchShape> boxCol;
    Needed<SceneObject> podSnap;
    AUTHORED(Component, boxCol, podSnap)

    Ref<IEquipableToPod> EquippedObject;
    // The pet in this pod; null if the pod is empty or the fairy girl sits in it.
    BaseAnimalBehaviour* Animal() const;
    // While this returns true, the player can't take the pet out of the machine.
    virtual bool IsWorking() const { return false; }

    void LetGo(BaseAnimalBehaviour&) override;
};
