// Everything that pets, eggs and food items need to know about their room. The functions are implemented in
// game/world/Surroundings.cpp. Without a room, they return neutral values and do nothing.
#pragma once

#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "engine/system/Fields.h"
#include "game/core/save/PetTypes.h"
#include "game/core/save/WorldTypes.h"
#include "game/core/touch/VemraTouch.h"

class Artwork;
class BaseAnimalBehaviour;
class IRoomCharacter;
class SceneObject;

// Limits the depth (z) of objects within a range of x, for example to keep pets in front of the furniture.
struct SpawnClampPositionZ {
    std::string Name;
    Vector2 minMaxX{0};
    float maxZ = 0;
    RECORD(Name, minMaxX, maxZ)

    static Vector3 Apply(const std::vector<SpawnClampPositionZ>& restrictions, Vector3 position);
};

struct Surroundings {
    // --- The room
    static bool IsRoom();
    static RoomType Type();
    static float FloorHeight(float z);
    static float FloorDepth(float y);
    static float MinZ();
    static float MaxZ();
    static float PetRadius();  // the collision radius of pets in this room; 0: they keep the radius of their template
    static bool IsFirstVisit();
    // The pets that were in bed in this room when the player last left it.
    static std::vector<UnicornTypes> PetsInBed();
    // Whether the player can enter the second room.
    static bool IsArcadeOpen();
    // Returns the pet that the player has won with the daily bonuses, but only once. The caller must add it to the
    // room.
    static std::optional<UnicornTypes> TakeDailyBonusPet();

    // --- What pets walk to and wish for
    static Vector2 NewDestination(IRoomCharacter& character);  // returns x and z on the floor
    static std::optional<Vector3> BallInPlay();
    static constexpr float BALL_INTEREST = 4;  // pets within this distance run after the ball
    static std::shared_ptr<Artwork> FoodAtHand();
    static std::shared_ptr<Artwork> BoomboxAtHand();
    static float SongTime();  // position within the song of the playing boombox in seconds; 0 if there is none

    // --- Pets and objects that the player drags
    static void PickedUp(SceneObject* object);
    // A null `touch` means that the drag was interrupted. Then the pet isn't offered to any toy or machine.
    static void Dropped(BaseAnimalBehaviour& pet, const TouchRef& touch);
    // Scrolls the room if the finger is within `zone` pixels of the left or right edge, faster when it is closer to the
    // edge. Does nothing while a popup is open.
    static void ScrollAtEdges(float screenX, float zone = 128);

    // --- Events in the room
    static void FamilyHasChanged();  // call it when pets or eggs are added; makes the room larger if necessary
    static void MilkMayBeWanted();   // shows the milk bottle if a newborn needs milk, else hides it
    static void LookAt(float x);
    static void PetHasGrownUp(BaseAnimalBehaviour& pet);
    static void LeavePoop(Vector3 position);
    static void LeaveTrash(Vector3 position);
    static void Puff(Vector3 position);
    static void BurstOfStars(Vector3 position, SceneObject* parent = nullptr);
};
