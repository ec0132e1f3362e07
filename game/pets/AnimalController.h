// Loads the pets, newborns and eggs of a room, and finds them by type. Each room with pets contains one controller. In
// other scenes, the static functions behave as if there were no pets.
#pragma once

#include "engine/system/PerRun.h"

#include "game/core/flow/Singleton.h"
#include "game/pets/AnimalData.h"
#include "game/pets/Surroundings.h"

class BaseAnimalBehaviour;
class BaseBabyBehaviour;

class AnimalController : public PrivateSingleton<AnimalController> {
public:
    Ref<SceneObject> animalsSpawnParent;
    std::vector<SpawnClampPositionZ> spawnRestrictions;
    std::vector<float> eggPositions;
    float animalScaleMultiplier = 1;
    int maxLoadedAnimals = 0;  // maximum number of grown pets that are loaded; 0: no limit
    Ref<BaseAnimalBehaviour> smallPet, tallPet, flyingPet;
    Ref<BaseBabyBehaviour> smallEgg, tallEgg, flyingEgg;
    AUTHORED(PrivateSingleton, animalsSpawnParent, spawnRestrictions, eggPositions, animalScaleMultiplier,
             maxLoadedAnimals, smallPet, tallPet, flyingPet, smallEgg, tallEgg, flyingEgg)

    // Loads the room's pets, newborns and eggs. Called once by the room.
    void Initialize();

    // --- New eggs and pets. A special egg has its own place and sound; any other egg appears like a purchase.
    static void SpawnAnimal(UnicornTypes type, bool isSpecial, int eggPosIndex = -1,
                            bool doNotIncreaseTimersForFutureAnimals = false);
    static BaseAnimalBehaviour* SpawnAdult(Vector3 position, UnicornTypes type, bool isForced, bool fixedY);
    static void TeleportAnimal(UnicornTypes type, RoomType targetRoom);
    static void TeleportAnimal(UnicornTypes type, RoomType targetRoom, Vector3 position);

    // --- The pets in the room
    static BaseAnimalBehaviour* FindAnimalByType(UnicornTypes type);
    static BaseAnimalBehaviour* FindAnimalByID(int id);
    // Whether the pet is in this room, at this stage or, with `Null`, at any stage.
    static bool AnimalExists(UnicornTypes type, AnimalLifeTypes lifeType = AnimalLifeTypes::Null);
    static std::vector<BaseAnimalBehaviour*> Animals();
    static std::vector<BaseBabyBehaviour*> BabyAnimals();
    static int TotalAnimalCount() { return int(Animals().size()); }
    static int TotalBabyCount() { return int(BabyAnimals().size()); }
    static int NewbornsCount() { return TotalBabyCount(); }  // includes eggs, despite the function's name
    static int HatchedNewbornsCount();
    // Whether the pet of this type is an egg, a newborn or grown up; `Null` if it isn't in the room.
    static AnimalLifeTypes GetAnimalLifeType(std::string_view typeName);
    // Whether a grown pet of this type is in the room.
    static bool IsSkinActive(std::string_view typeName);
    inline static PerRun<Event<>> OnNewAnimalAdded;  // raised when a newborn has grown up

    // --- Eggs
    inline static PerRun<Event<>> OnEggSpawned;  // raised for a new egg, but not when a saved egg is loaded
    static void AddBaby(BaseBabyBehaviour* egg);
    static void RemoveBaby(BaseBabyBehaviour* egg);
    static void CheckForEggsTimerDecrease();
    static void EndEggTimers();

    // --- The room
    Event<> OnRoomExpandableActionComplete;  // raised when a grown pet has been added to the room
    static float SceneScaleMultiplier() { return Instance() ? Instance()->animalScaleMultiplier : 1; }
    static SceneObject* Parent() { return Instance() ? Instance()->animalsSpawnParent.Get() : nullptr; }
    static void AdjustAnimalPosBasedOnRoomBoundaries(Vector3 leftWall, Vector3 rightWall);
    // Returns the smallest and largest x of the eggs and newborns. The range always includes 0.
    static Vector2 GetBabyAnimalsMinMax();
    static Vector3 GetSpecialSpawnPosition(int index);

private:
    void LoadZumbles();
    void TrySpawnDailyBonusAnimal();
    bool TryLoadSingleUnicorn(UnicornTypes type);
    BaseAnimalBehaviour* LoadAdult(Vector3 position, AnimalData data, bool forced, bool fixedY);
    BaseBabyBehaviour* MakeBaby(UnicornTypes type, Vector3 position);
    void LoadBaby(AnimalData data, Vector3 position);
    bool Spawn(UnicornTypes type, bool isSpecial, int eggPosIndex, bool isFree);
    float GetEggXPos(int index) const;
    Vector3 EggPosition(float x) const;
    Vector3 GetPositionOfAnimalByType(UnicornTypes type) const;

    std::vector<Ref<BaseAnimalBehaviour>> animals;
    std::vector<Ref<BaseBabyBehaviour>> babies;
    bool loadedSelectedAnimal = false;
};
