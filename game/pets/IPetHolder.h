// Implemented by every object that holds a grown pet for a while: a toy, a bed, a seat in a machine, a door. It holds
// and releases the pet with these calls:
//
//     pet.TakeHold(*this, AnimalState::InBed, {.isSolid = false});   ...   pet.GiveBack();
//
// Between these calls the holder may change the pet's position, rotation and size, its animated figure and its physics
// body. At the end the pet resets all of them except its position. The hold also ends when the pet's state changes, and
// when the holder is hidden or destroyed.
#pragma once

class BaseAnimalBehaviour;
class SceneObject;

class IPetHolder {
public:
    // Called when another object or a script takes the pet away. The holder must forget the pet, and needn't call
    // `GiveBack`.
    virtual void LetGo(BaseAnimalBehaviour& pet) = 0;

protected:
    virtual ~IPetHolder() = default;
};

// How an object holds a pet.
struct Grip {
    bool isSolid = true;          // whether other objects collide with the pet
    SceneObject* seat = nullptr;  // the pet follows this object's position
};
