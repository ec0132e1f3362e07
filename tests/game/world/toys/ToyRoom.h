// Base class for tests of toys: a room with every toy, and pets that use a toy only when the test tells them to.
#pragma once

#include "engine/scene/Template.h"
#include "game/world/toys/ToyBase.h"
#include "tests/game/FurnishedRoom.h"

class ToyRoom : public FurnishedRoom {
protected:
    // Enters a room that has all its toys. `only` can limit the main room to a single toy, by its name.
    void EnterToPlay(std::string_view only = {}, Scenes room = Scenes::Room) {
        Own(UnicornTypes::SmallBlue);
        SavedData::SetInt("BackstageVisited", 1);
        const auto& items = Template::Find<ItemsDisplayBase>("Room/ToyPlaces")->items;
        for (size_t i = 0; i < items.size(); i++)
            if ((only.empty() || only == items[i].itemName) && Template::Find("Toys/" + items[i].itemName))
                SavedData::SetInt("SortedItemUnlocked" + std::to_string(i), 1);
        Scene::Load(room);
        Advance(1.2);
        for (ToyBase* toy : Scene::FindAll<ToyBase>()) {
            toy->canSelfEquip = false;
            // A pet that was on this toy at the end of the last visit is on it again, so free the toy.
            if (toy->Rider()) toy->LetGo(*toy->Rider());
            if (toy->State() == ToyState::Locked) toy->Unlock(false);
        }
        pet = AnimalController::Animals().empty() ? Spawn(UnicornTypes::SmallBlue) : AnimalController::Animals()[0];
        // The pet never gets hungry, so it never interrupts a long ride to beg for food.
        pet->minAdultEatTime = pet->maxAdultEatTime = 1e6;
        pet->InitStart(false, false);
    }
    static BaseAnimalBehaviour* Spawn(UnicornTypes type) {
        return AnimalController::SpawnAdult({0, RoomRestrictions::GetYFromZ(-3), -3}, type, true, true);
    }

    // Puts the pet in front of the toy and in the middle of the screen, ready to use the toy.
    static void Bring(BaseAnimalBehaviour& rider, const Component& toy) {
        const float x = toy.Object()->Position().x;
        rider.coolDownTimer->Reset();
        rider.SetState(AnimalState::Walking);
        rider.SetPosition({x - 1.5f, RoomRestrictions::GetYFromZ(-3), -3});
        CameraMovement::SetPosition(x, false);
        Advance(0.05);
    }
    // Returns false if the pet didn't get onto the toy.
    static bool Seat(BaseAnimalBehaviour& rider, ToyBase& toy) {
        Bring(rider, toy);
        return toy.EquipToy(&rider) && Within(6, [&] { return toy.State() == ToyState::Equipped; });
    }

    // --- Touches at positions in the room
    static Vector2 OnScreen(Vector3 place) { return Vector2(Camera::Main()->ToScreen(place)); }
    static Vector3 Middle(const BaseAnimalBehaviour& rider) {
        return rider.touchableCollider->Object()->ToWorld(rider.touchableCollider->center);
    }
    static void Press(Vector3 place) {
        Touches::Press(1, OnScreen(place));
        Advance(0);
    }
    static void Move(Vector3 place, double seconds) {
        Touches::Move(1, OnScreen(place));
        Advance(seconds);
    }
    static void Lift(Vector3 place) {
        Touches::Lift(1, OnScreen(place));
        Advance(0.03);
    }
    static void Tap(Vector3 place) {
        Press(place);
        Lift(place);
    }
    static void Swipe(Vector3 from, Vector3 way = {1, -1, 0}) {
        Press(from);
        Move(from + way, 0.1);
        Lift(from + way);
    }

    BaseAnimalBehaviour* pet = nullptr;
};
