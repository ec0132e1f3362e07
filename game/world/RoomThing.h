// The interface of everything in a room except pets: toys, beds, machines, doors, the portal. A thing only has to be in
// the scene and to override the functions that it needs; the room doesn't know its class. All functions except
// `TakeDropped` are also called on hidden things.
#pragma once

#include <optional>
#include <span>

#include "engine/system/Values.h"
#include "game/core/flow/Scenes.h"

class BaseAnimalBehaviour;
class SceneObject;

// A room has tables that define in which order things are called. Kinds that a table doesn't contain are called after
// the others, and things of one kind in the order of the scene.
// clang-format off
enum class ThingKind {
    ToyPlaces, DressUp, HairColoring, DanceFloor, TrophyShelf, Paintings, MatchingMachine, Portal, Door, Fairy,
    Toy, Bed, Notifications, Season, Other,
};
// clang-format on

class IRoomThing {
public:
    virtual ThingKind Kind() const = 0;

    // The pets have been loaded, but the size of the room isn't known yet. May be called more than once.
    virtual void OnRoomLoad() {}
    // Everything has been loaded, and the camera is at its place.
    virtual void OnRoomReady() {}
    // The smallest and the largest x that must be inside the room.
    virtual std::optional<Vector2> Reach() const { return {}; }
    // The player has released a pet over `hit`, which may be any object. Returns true if this thing takes the pet.
    virtual bool TakeDropped(BaseAnimalBehaviour& /*pet*/, SceneObject& /*hit*/) { return false; }
    virtual void OnPetGrownUp(BaseAnimalBehaviour&) {}
    // While it returns true, nothing else moves the camera.
    virtual bool HoldsCamera() const { return false; }
    // The player returns from this activity. Returns true if this thing has placed the camera.
    virtual bool OnReturnFrom(Scenes) { return false; }

protected:
    virtual ~IRoomThing() = default;
};

// Calls these functions on all things of the current scene.
struct RoomThings {
    using Order = std::span<const ThingKind>;

    // Things that are created by an earlier one are included.
    static void Load(Order order);
    static void LoadAgain(ThingKind kind);
    static void Ready(Order order);
    static Vector2 Reach(Vector2 atLeast);
    // Offers the pet first to a door that has opened for it, and then to every touch shape at the position, from front
    // to back, so that a pet in front of a bed doesn't block it.
    static bool OfferDrop(BaseAnimalBehaviour& pet, Vector3 point, Order order);
    static void PetHasGrownUp(BaseAnimalBehaviour& pet, Order order);
    static bool HoldCamera();
    static bool ReturnFrom(Scenes scene);
};
