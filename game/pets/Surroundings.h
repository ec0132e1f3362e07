// All that pets, eggs and their food know of the room they are in. The room answers (game/world/Surroundings.cpp);
// without one, the answers are neutral and the requests come to nothing.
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

// How deep things may stand in a stretch of the room.
struct SpawnClampPositionZ {
    std::string Name;
    Vector2 minMaxX{0};
    float maxZ = 0;
    RECORD(Name, minMaxX, maxZ)

    static Vector3 Apply(const std::vector<SpawnClampPositionZ>& restrictions, Vector3 position);
};

struct Surroundings {
    // --- The place
    static bool IsRoom();
    static RoomType Type();
    static float FloorHeight(float z);
    static float FloorDepth(float y);
    static float MinZ();
    static float MaxZ();
    static float PetRadius();  // 0: as the pet brings it
    static bool IsFirstVisit();
    // Who lay in a bed of this room when it was left.
    static std::vector<UnicornTypes> PetsInBed();
    // There is another room to live in.
    static bool IsArcadeOpen();
    // The pet that the daily bonuses have earned; once only, so the caller must bring it in.
    static std::optional<UnicornTypes> TakeDailyBonusPet();

    // --- Where to go, and what to wish for
    static Vector2 NewDestination(IRoomCharacter& character);  // x and depth
    static std::optional<Vector3> BallInPlay();
    static constexpr float BALL_INTEREST = 4;  // who is nearer runs after it
    static std::shared_ptr<Artwork> FoodAtHand();
    static std::shared_ptr<Artwork> BoomboxAtHand();

    // --- In the player's hand
    static void PickedUp(SceneObject* object);
    // No touch: the finger was lost, and nobody is offered the pet.
    static void Dropped(BaseAnimalBehaviour& pet, const TouchRef& touch);
    // The nearer the finger is to the edge of the screen, the faster the room moves on.
    static void ScrollAtEdges(float screenX, float zone = 128);

    // --- What happens in it
    static void FamilyHasChanged();  // the room makes space for everybody
    static void MilkMayBeWanted();   // or no longer
    static void LookAt(float x);
    static void PetHasGrownUp(BaseAnimalBehaviour& pet);
    static void LeavePoop(Vector3 place);
    static void LeaveTrash(Vector3 place);
    static void Puff(Vector3 place);
    static void BurstOfStars(Vector3 place, SceneObject* parent = nullptr);
};
