// The interface of everything in a room except pets: toys, beds, machines, doors, the portal. The room finds these
// things in the scene and doesn't know their classes. A new class only overrides the functions that it needs. All
// functions except `TakeDropped` are also called on hidden things.
#pragma once

#include <optional>
#include <span>

#include "engine/system/Values.h"
#include "game/core/flow/Scenes.h"

class BaseAnimalBehaviour;
class SceneObject;

// The kind decides when a thing in the room is notified. For each event, such as a dropped pet, a list like
// `DROP_ORDER` names the kinds that come first. All others follow in the order of the scene.
// clang-format off
enum class ThingKind {
    ToyPlaces, DressUp, HairColoring, DanceFloor, TrophyShelf, Paintings, MatchingMachine, Portal, Door, Fairy,
    Toy, Bed, Notifications, Season, Other,
};
// clang-format on

class IRoomThing {
public:
    virtual ThingKind Kind() const = 0;

    // Called when the pets have been loaded but the room's size isn't known yet. May be called more than once.
    virtual void OnRoomLoad() {}
    // Called when everything has been loaded and the camera is at its start position.
    virtual void OnRoomReady() {}
    // The smallest and the largest x of this thing. The room becomes wide enough for both.
    virtual std::optional<Vector2> Reach() const { return {}; }
    // Called when the player has released a pet over `hit`, which may be any object in the room. Returns true if this
    // thing takes the pet.
    virtual bool TakeDropped(BaseAnimalBehaviour& /*pet*/, SceneObject& /*hit*/) { return false; }
    virtual void OnPetGrownUp(BaseAnimalBehaviour&) {}
    // While this returns true, only this thing moves the camera.
    virtual bool HoldsCamera() const { return false; }
    // Called when the player returns to the room from another scene, for example from a minigame. Returns true if this
    // thing has moved the camera.
    virtual bool OnReturnFrom(Scenes) { return false; }

protected:
    virtual ~IRoomThing() = default;
};

// Calls the functions of `IRoomThing` on all things of the current scene.
struct RoomThings {
    using Order = std::span<const ThingKind>;

    // Calls `OnRoomLoad` on all things, including those that are created meanwhile.
    static void Load(Order order);
    static void LoadAgain(ThingKind kind);
    static void Ready(Order order);
    static Vector2 Reach(Vector2 atLeast);
    // Offers the pet first to a door that has opened for it, and then to the objects at `point`, from front to back,
    // until one of them takes the pet.
    static bool OfferDrop(BaseAnimalBehaviour& pet, Vector3 point, Order order);
    static void PetHasGrownUp(BaseAnimalBehaviour& pet, Order order);
    static bool HoldCamera();
    static bool ReturnFrom(Scenes scene);
};
