// A seat in a machine for a grown pet or the fairy girl. The machine fills and empties it.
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
    Needed<TouchShape> boxCol;  // found at the point where the player drops a pet; off while the pod is occupied
    Needed<SceneObject> podSnap;
    AUTHORED(Component, boxCol, podSnap)

    Ref<IEquipableToPod> EquippedObject;
    // Null if the pod is empty or the fairy girl sits in it.
    BaseAnimalBehaviour* Animal() const;
    // While it returns true, neither a touch nor the shop can remove the pet.
    virtual bool IsWorking() const { return false; }

    void LetGo(BaseAnimalBehaviour&) override;
};
