// Base class for tests in the real main room, with a family of pets and every toy in its place.
#pragma once

#include "engine/draw/Camera.h"
#include "engine/draw/Screen.h"
#include "engine/system/Clock.h"
#include "engine/ui/Touches.h"
#include "game/core/flow/Scenes.h"
#include "game/core/save/PlayerDataManager.h"
#include "game/pets/AnimalController.h"
#include "game/pets/BaseAnimalBehaviour.h"
#include "game/pets/BaseBabyBehaviour.h"
#include "game/world/BaseRoomController.h"
#include "game/world/BedBehaviour.h"
#include "game/world/CameraMovement.h"
#include "game/world/ItemsDisplay.h"
#include "game/world/RoomRestrictions.h"
#include "tests/game/FairyAtHome.h"
#include "tests/sdk/core/save/SavedRuns.h"

class FurnishedRoom : public SavedRuns {
protected:
    // Starts the wall clock at a fixed date and lets it advance with the frames, because beds use it to wake their
    // pets.
    FurnishedRoom() { BeginVisit(*DateTime::Of(2024, 6, 1, 10, 0, 0)); }

    void ComeBackAfter(double seconds) {
        const DateTime now = Clock::UtcNow() + seconds;
        StartAgain();
        BeginVisit(now);
    }
    void BecomeSomebodyElse() {
        const Path last = std::exchange(home, Files::NewTemporaryFolder());
        ComeBackAfter(1);
        Files::Delete(last);
    }

    static void Own(UnicornTypes type, AnimalLifeTypes stage = AnimalLifeTypes::Adult) {
        PlayerDataManager::SetAnimalLifeType(type, stage);
    }
    static void Enter() {
        Scene::Load(Scenes::Room);
        Advance(1);
    }
    static void EnterWithToys() {
        for (int i = 0; i < 4; i++) SavedData::SetInt("SortedItemUnlocked" + std::to_string(i), 1);
        Enter();
    }
    // Runs frames until `isTrue` returns true. Returns false if that takes longer than `seconds`.
    template <class T>
    static bool Within(double seconds, T isTrue) {
        for (; seconds > 0 && !isTrue(); seconds -= 0.05) Advance(0.05);
        return isTrue();
    }

    static bool IsOnFloor(const BaseAnimalBehaviour& pet) {
        const Vector3 place = pet.Position();
        return std::abs(place.y - RoomRestrictions::GetYFromZ(place.z)) < 0.3f &&
               place.x > -BaseRoomController::RoomWidthLeft() && place.x < BaseRoomController::RoomWidthRight() &&
               place.z > RoomRestrictions::MinZ() - 1 && place.z < RoomRestrictions::MaxZ() + 3;
    }
    static bool IsWalkingOnFloor(const BaseAnimalBehaviour& pet) {
        return (pet.State() == AnimalState::Walking || pet.State() == AnimalState::Waiting) && IsOnFloor(pet);
    }

private:
    static void BeginVisit(const DateTime& now) {
        Clock::SetNow(now);
        Screen::SetSize(1280, 720);
        if (!SavedData::HasKey("fairy_girl_spawned")) LeaveFairyAtHome();
    }
};
