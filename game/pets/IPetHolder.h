// Implemented by everything that holds a grown pet for a while: a toy, a bed, a pod, a door. All of them do it in this
// way:
//
//     pet.TakeHold(*this, AnimalState::InBed, {.isSolid = false});   ...   pet.GiveBack();
//
// Meanwhile the holder may change the pet's position, rotation, size, figure and body. The hold ends with any change of
// the pet's state, and when the holder is hidden or destroyed; the pet then resets all these values itself.
#pragma once

class BaseAnimalBehaviour;
class SceneObject;

class IPetHolder {
public:
    // Another object needs the pet immediately. The holder must forget the pet, and needn't call `GiveBack`.
    virtual void LetGo(BaseAnimalBehaviour& pet) = 0;

protected:
    virtual ~IPetHolder() = default;
};

// Options for holding a pet.
struct Grip {
    bool isSolid = true;          // whether other objects collide with the pet
    SceneObject* seat = nullptr;  // the pet follows this object's position
};
