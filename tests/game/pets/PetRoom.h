// Base class for tests with grown pets in the real main room.
#pragma once

#include "engine/draw/Screen.h"
#include "game/core/flow/Scenes.h"
#include "game/core/save/PlayerDataManager.h"
#include "game/pets/AnimalController.h"
#include "game/pets/BaseAnimalBehaviour.h"
#include "game/world/BaseRoomController.h"
#include "game/world/CameraMovement.h"
#include "game/world/RoomRestrictions.h"
#include "tests/TestRun.h"
#include "tests/game/FairyAtHome.h"

// The constructor only prepares saved data, the fairy and a 1280 by 720 screen. The room is loaded
// by MoveIn, so a test calls MoveIn or MoveInAlone before it asks for pets or for the main camera.
class PetRoom : public TestRun {
protected:
    PetRoom() {
        SavedData::Init();
        LeaveFairyAtHome();
        Screen::SetSize(1280, 720);
    }

    static void MoveIn(int count) {
        for (int i = 0; i < count; i++) {
            const std::string name(NameOf(UnicornTypes(i)));
            PlayerDataManager::SetAnimalLifeType(UnicornTypes(i), AnimalLifeTypes::Adult);
            // Pets are spread from x = -9 in steps of 18 / count: four pets get -9, -4.5, 0 and
            // 4.5. Their z repeats -2, -1, 0, 1, so neighbours differ in depth.
            SavedData::SetDouble(name + "x", -9 + 18.0 * i / count);
            SavedData::SetDouble(name + "z", -2 + i % 4);
        }
        Scene::Load(Scenes::Room);
        Advance(2);
    }
    static BaseAnimalBehaviour* MoveInAlone() {
        MoveIn(1);
        return AnimalController::Animals().front();
    }

    // The height depends on z, so a position built with any other y would not lie on the floor.
    static Vector3 OnFloor(float x, float z) { return {x, RoomRestrictions::GetYFromZ(z), z}; }
    // Puts the pet onto the floor in the middle of the screen.
    static void PutInView(BaseAnimalBehaviour* pet, AnimalState state = AnimalState::Walking) {
        pet->SetState(state);
        pet->SetPosition(OnFloor(0, -1));
        CameraMovement::SetPosition(0, true);
        Advance(0.1);
    }
    // Aims half a unit above the pet's position.
    static Vector2 BellyOf(const BaseAnimalBehaviour* pet) {
        return Vector2(Camera::Main()->ToScreen(pet->Position() + Vector3(0, 0.5f, 0)));
    }
};
