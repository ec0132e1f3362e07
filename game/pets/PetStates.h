// What is allowed in each state of a grown pet. To find out whether a pet is busy, call functions of the pet, such as
// `CanEat` or `Allows`, instead of comparing states.
#pragma once

#include "game/core/save/PetTypes.h"

namespace PetStates {

enum Allowance : unsigned {
    INTERACT = 1 << 0,  // toys, beds and machines may take the pet
    PICK_UP = 1 << 1,
    EAT = 1 << 2,
    DANCE = 1 << 3,
    MEET_FAIRY = 1 << 4,
    WANDER_IN = 1 << 5,  // a toy or bed may take the pet when the pet walks into it
    POOP = 1 << 6,       // may leave a dropping; a pet that is held or flies can't
};

constexpr unsigned AllowedIn(AnimalState state) {
    constexpr unsigned FREE = INTERACT | PICK_UP | EAT | DANCE | MEET_FAIRY | WANDER_IN | POOP;
    using enum AnimalState;
    // clang-format off
    switch (state) {
        case Walking:
        case Waiting:              return FREE;
        case WaitingForFood:       return INTERACT | PICK_UP | EAT | DANCE | POOP;
        case StopForFood:          return INTERACT | EAT | DANCE | WANDER_IN | POOP;
        case Talking:              return INTERACT | PICK_UP | DANCE | WANDER_IN | POOP;
        case GetBackUp:            return INTERACT | PICK_UP | MEET_FAIRY | WANDER_IN;
        case MidAir:               return INTERACT | PICK_UP | WANDER_IN;
        case Dragging:             return INTERACT | MEET_FAIRY;
        case InPod:                return INTERACT | PICK_UP;
        case Dancing:              return PICK_UP | POOP;
        case Running:
        case Sleeping:
        case PhysicsTakeOver:
        case ShowAffection:
        case Pooping:              return INTERACT | WANDER_IN | POOP;
        case None:
        case Eating:               return INTERACT | POOP;
        case InToy:
        case InBed:
        case JumpingIntoPortal:
        case TeleportingToRoom:
        case ManualControl:        return INTERACT;
        case Dizzy:
        case Jumping:              return POOP;
        case InteractingWithFairy: return 0;
    }
    // clang-format on
    return 0;
}

}  // namespace PetStates
