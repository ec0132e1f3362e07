// Pets perform a reward in the main room, after the player has won a move or a formation in the dance battle: they
// dance in a line, and the camera stays there until the player disturbs the first of them.
#pragma once

#include "game/core/flow/Singleton.h"
#include "game/core/sound/SoundController.h"
#include "game/dance/effects/EpicMomentLighting.h"
#include "game/world/RoomThing.h"

class BaseBabyBehaviour;

class ForceDance : public Singleton<ForceDance>, public IRoomThing {
public:
    Needed<EpicMomentLighting> lighting;  // visible only while the pets dance
    Ref<SceneObject> hint;                // points at the first pet; the dance ends when the player touches that pet
    Vector2 scenePositionRange{0};        // left and right edge of the stage; other pets must leave it
    SoundClips soundEffects;
    bool useForceDance = false;  // lets the pets dance even without a reward
    Vector3 dancePosStart{-10, 0, 0};
    float dancePosOffset = 2;
    AUTHORED(Singleton, lighting, hint, scenePositionRange, soundEffects, useForceDance, dancePosStart, dancePosOffset)

    // Must be called when the pets are in the room. It destroys the `Reward` from the battle, so that each reward is
    // shown only once.
    void Initialize();
    static bool IsForceDanceWorking() { return Instance() && Instance()->forceDanceWorking; }

    ThingKind Kind() const override { return ThingKind::Other; }
    void OnRoomReady() override { Initialize(); }

private:
    Sequence Showing(size_t places);
    void GatherPets();
    void ClearStage();
    BaseAnimalBehaviour* BuildLine(size_t places);  // returns the first pet, or null
    void SetStage(bool on);
    void ReleasePets();

    std::vector<Ref<BaseAnimalBehaviour>> unicorns;
    std::vector<Ref<BaseBabyBehaviour>> babies;
    bool forceDanceWorking = false;
};
