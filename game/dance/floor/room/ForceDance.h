// The show with which the main room welcomes a player who has won a move or a formation in the dance battle: a line of
// pets dances in the light, and the camera stays on them until the first of the line is disturbed.
#pragma once

#include "game/core/flow/Singleton.h"
#include "game/core/sound/SoundController.h"
#include "game/dance/effects/EpicMomentLighting.h"
#include "game/world/RoomThing.h"

class BaseBabyBehaviour;

class ForceDance : public Singleton<ForceDance>, public IRoomThing {
public:
    Needed<EpicMomentLighting> lighting;  // hidden between shows
    Ref<SceneObject> hint;                // points at the pet that ends it
    Vector2 scenePositionRange{0};        // from left to right: where nobody else may stand
    SoundClips soundEffects;
    bool useForceDance = false;  // also without a reward
    Vector3 dancePosStart{-10, 0, 0};
    float dancePosOffset = 2;
    AUTHORED(Singleton, lighting, hint, scenePositionRange, soundEffects, useForceDance, dancePosStart, dancePosOffset)

    // Once the pets are in the room. It uses up what the battle has left.
    void Initialize();
    static bool IsForceDanceWorking() { return Instance() && Instance()->forceDanceWorking; }

    ThingKind Kind() const override { return ThingKind::Other; }
    void OnRoomReady() override { Initialize(); }

private:
    Sequence Showing(size_t places);
    void GatherPets();
    void ClearStage();
    BaseAnimalBehaviour* BuildLine(size_t places);  // its first pet, or none
    void SetStage(bool on);
    void ReleasePets();

    std::vector<Ref<BaseAnimalBehaviour>> unicorns;
    std::vector<Ref<BaseBabyBehaviour>> babies;
    bool forceDanceWorking = false;
};
