// After the player has won a move or a formation in the dance battle, pets dance in a line in the main room. The camera
// stays there until the player touches the lead dancer, which is the leftmost pet.
#pragma once

#include "game/core/flow/Singleton.h"
#include "game/core/sound/SoundController.h"
#include "game/dance/effects/EpicMomentLighting.h"
#include "game/world/RoomThing.h"

class BaseBabyBehaviour;

class ForceDance : public Singleton<ForceDance>, public IRoomThing {
public:
    Needed<EpicMomentLighting> lighting;  // visible only while the pets dance
    Ref<SceneObject> hint;                // points at the lead dancer, which the player touches to end the dance
    Vector2 scenePositionRange{0};        // left and right edge of the stage; pets that don't dance must leave it
    SoundClips soundEffects;
    bool useForceDance = false;  // true: the pets dance when the room opens, even if the player has won nothing
    Vector3 dancePosStart{-10, 0, 0};
    float dancePosOffset = 2;
    AUTHORED(Singleton, lighting, hint, scenePositionRange, soundEffects, useForceDance, dancePosStart, dancePosOffset)

    // Call this when the pets are in the room. If the player has just won a move or formation in the dance battle, the
    // pets dance to show it, but only once.
    void Initialize();
    static bool IsForceDanceWorking() { return Instance() && Instance()->forceDanceWorking; }

    ThingKind Kind() const override { return ThingKind::Other; }
    void OnRoomReady() override { Initialize(); }

private:
    Sequence Showing(size_t places);
    void GatherPets();
    void ClearStage();
    BaseAnimalBehaviour* BuildLine(size_t places);  // returns the lead dancer, or null
    void SetStage(bool on);
    void ReleasePets();

    std::vector<Ref<BaseAnimalBehaviour>> unicorns;
    std::vector<Ref<BaseBabyBehaviour>> babies;
    bool forceDanceWorking = false;
};
