// Whatever lives in a room beside the pets: toys, beds, machines, doors, corners. A thing joins by standing in the
// scene and implementing what concerns it; the room knows nothing else of it. Hidden things are asked too, except for
// drops.
#pragma once

#include <optional>
#include <span>

#include "engine/system/Values.h"
#include "game/core/flow/Scenes.h"

class BaseAnimalBehaviour;
class SceneObject;

// Where it matters who is asked first, a room has a table of these. Kinds that a table leaves out come after the
// others, and things of one kind in the order of the scene.
// clang-format off
enum class ThingKind {
    ToyPlaces, DressUp, HairColoring, DanceFloor, TrophyShelf, Paintings, MatchingMachine, Portal, Door, Fairy,
    Toy, Bed, Notifications, Season, Other,
};
// clang-format on

class IRoomThing {
public:
    virtual ThingKind Kind() const = 0;

    // The pets are in; the room has not been measured yet. It may come more than once.
    virtual void OnRoomLoad() {}
    // Everything stands, and the camera is in its place.
    virtual void OnRoomReady() {}
    // The smallest and the largest x that the room must include.
    virtual std::optional<Vector2> Reach() const { return {}; }
    // The player has let go of a pet over `hit`, which need not be a part of this thing. True if it takes the pet.
    virtual bool TakeDropped(BaseAnimalBehaviour& /*pet*/, SceneObject& /*hit*/) { return false; }
    virtual void OnPetGrownUp(BaseAnimalBehaviour&) {}
    // Nobody else places the camera meanwhile.
    virtual bool HoldsCamera() const { return false; }
    // True if it has seen to the camera.
    virtual bool OnReturnFrom(Scenes) { return false; }

protected:
    virtual ~IRoomThing() = default;
};

// For the rooms: asks all things of the scene.
struct RoomThings {
    using Order = std::span<const ThingKind>;

    // Each meets the things that those before it have made.
    static void Load(Order order);
    static void LoadAgain(ThingKind kind);
    static void Ready(Order order);
    static Vector2 Reach(Vector2 atLeast);
    // First to what has opened for the pet, such as a door. Then to every shape at the point, front to back, so that
    // who stands before a bed doesn't hide it.
    static bool OfferDrop(BaseAnimalBehaviour& pet, Vector3 point, Order order);
    static void PetHasGrownUp(BaseAnimalBehaviour& pet, Order order);
    static bool HoldCamera();
    static bool ReturnFrom(Scenes scene);
};
