// Whoever takes a grown pet out of its own life for a while: a toy, a bed, a pod, a door. There is one way to do it:
//
//     pet.TakeHold(*this, AnimalState::InBed, {.isSolid = false});   ...   pet.GiveBack();
//
// In between the holder may do with the pet's place, turn, size, figure and body what it likes. The hold ends with any
// change of the pet's state, and when the holder is hidden or gone; then the pet puts all of that right by itself.
#pragma once

class BaseAnimalBehaviour;
class SceneObject;

class IPetHolder {
public:
    // Somebody else needs the pet at once. The holder forgets it, and need not give it back.
    virtual void LetGo(BaseAnimalBehaviour& pet) = 0;

protected:
    virtual ~IPetHolder() = default;
};

// How a pet is held.
struct Grip {
    bool isSolid = true;          // others bump into it
    SceneObject* seat = nullptr;  // it stays on this point, wherever that goes
};
