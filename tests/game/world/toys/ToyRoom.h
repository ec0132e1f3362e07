// A room with every toy there is, and pets that go only where a test sends them.
#pragma once

#include "engine/scene/Template.h"
#include "game/world/toys/ToyBase.h"
#include "tests/game/FurnishedRoom.h"

class ToyRoom : public FurnishedRoom {
protected:
    // In the main room `only` names the one toy that is unwrapped.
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
            if (toy->Rider()) toy->LetGo(*toy->Rider());  // who was left on it has come back at its entrance
            if (toy->State() == ToyState::Locked) toy->Unlock(false);
        }
        pet = AnimalController::Animals().empty() ? Spawn(UnicornTypes::SmallBlue) : AnimalController::Animals()[0];
        // However long it plays, it never stops to beg.
        pet->minAdultEatTime = pet->maxAdultEatTime = 1e6;
        pet->InitStart(false, false);
    }
    static BaseAnimalBehaviour* Spawn(UnicornTypes type) {
        return AnimalController::SpawnAdult({0, RoomRestrictions::GetYFromZ(-3), -3}, type, true, true);
    }

    // In front of it, in the middle of the picture, and willing.
    static void Bring(BaseAnimalBehaviour& rider, const Component& toy) {
        const float x = toy.Object()->Position().x;
        rider.coolDownTimer->Reset();
        rider.SetState(AnimalState::Walking);
        rider.SetPosition({x - 1.5f, RoomRestrictions::GetYFromZ(-3), -3});
        CameraMovement::SetPosition(x, false);
        Advance(0.05);
    }
    // False if it has not got there.
    static bool Seat(BaseAnimalBehaviour& rider, ToyBase& toy) {
        Bring(rider, toy);
        return toy.EquipToy(&rider) && Within(6, [&] { return toy.State() == ToyState::Equipped; });
    }

    // --- One finger, at places of the room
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
