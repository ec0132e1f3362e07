// Base class for tests of dancing pets in the main room.
#pragma once

#include "game/core/save/TempDataManager.h"
#include "game/world/TrashController.h"
#include "game/world/fairy/FairyGirlBehaviour.h"
#include "tests/game/FurnishedRoom.h"

class DancingRoom : public FurnishedRoom {
protected:
    // Gives the player this many grown pets. The first one is the pet that opens the dance floor.
    static void OwnPets(int count) {
        Own(UnicornTypes::TallFiery);
        for (int type = 0; type + 1 < count; type++) Own(UnicornTypes(type));
        PlayerDataManager::IsDanceFloorSpawned.Set(true);
    }
    static std::vector<BaseAnimalBehaviour*> Pets() { return AnimalController::Animals(); }
    static FairyGirlBehaviour& Fairy() { return *Scene::Find<FairyGirlBehaviour>(); }
    static int Dancing() { return int(std::ranges::count_if(Pets(), &BaseAnimalBehaviour::IsDancing)); }

    static void Stand(BaseAnimalBehaviour& pet, float x, float z = -2) {
        pet.Free();
        pet.SetState(AnimalState::Waiting);
        pet.SetPosition({x, RoomRestrictions::GetYFromZ(z), z});
    }
    static Vector2 OnScreen(Vector3 place) { return Vector2(Camera::Main()->ToScreen(place)); }
    static Vector2 OnScreen(const IRoomCharacter& one) { return OnScreen(one.Position() + Vector3(0, 1.1f, 0)); }
    static void Carry(Vector2 from, Vector2 to, double seconds = 0.7) {
        // Litter lies at random places and would receive the touch instead of the pet.
        for (const TrashBehaviour* trash : Scene::FindAll<TrashBehaviour>()) trash->Object()->Hide();
        Touches::Press(0, from);
        Advance(0.03);
        Touches::Move(0, to);
        Advance(seconds);
        Touches::Lift(0, to);
        Advance(0.05);
    }
};
