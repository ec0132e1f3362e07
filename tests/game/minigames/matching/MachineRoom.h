// Base class for tests of the matching machine, in which two pets lay an egg: the main room, with the machine in the
// middle of the screen.
#pragma once

#include "game/minigames/matching/Machine.h"
#include "game/world/World.h"
#include "tests/game/world/toys/ToyRoom.h"

class MachineRoom : public ToyRoom {
protected:
    using enum UnicornTypes;
    struct Owned {
        UnicornTypes type;
        AnimalLifeTypes stage = AnimalLifeTypes::Adult;
    };

    // Enters the room with these pets and the player's first pet, which is always there.
    void EnterWith(const std::vector<Owned>& family) {
        World::HAS_MATCHING_MACHINE.Set(true);
        SavedData::SetInt("MatchingMachineUnlocked", 1);
        Own(SmallBlue);
        for (const Owned& each : family) Own(each.type, each.stage);
        for (int i = 0; i < UNICORN_TYPE_COUNT; i++)
            SavedData::SetInt(std::string(NameOf(UnicornTypes(i))) + "Number", i);
        SavedData::SetInt("AnimalId", UNICORN_TYPE_COUNT);
        EnterAgain();
    }
    void EnterAgain() {
        Enter();
        machine = Scene::Find<Machine>();
        hint = machine->matchingHint;
        CameraMovement::SetPosition(machine->Object()->Position().x, false);
        Advance(0.05);
    }

    static BaseAnimalBehaviour& Pet(UnicornTypes type) { return *AnimalController::FindAnimalByType(type); }
    void SeatBoth(UnicornTypes first, UnicornTypes second) {
        ASSERT_TRUE(machine->TryPutAnimalInPod(Pet(first), Pod::First));
        ASSERT_TRUE(machine->TryPutAnimalInPod(Pet(second), Pod::Second));
    }
    Vector3 PlaceOf(std::string_view part) const { return machine->Object()->Child(part)->Position(); }
    void PressStart() { Tap(PlaceOf("Picture/Start")); }

    Figure& Look() const { return *machine->animList->Skeleton(); }
    std::string Mood() const { return Look().Tracks().Current(0)->Name(); }
    std::shared_ptr<Artwork> EggInMachine() const {
        const SkinDrawing* drawing = Look().Pose().Shown(Look().Data().Slot("egg"));
        return drawing ? drawing->picture : nullptr;
    }
    // The pet whose egg the hint bubble shows, or `None` while the bubble is hidden.
    UnicornTypes Hinted() const {
        return hint->State() == PopupState::Active ? hint->CurrentlyShownHint()->result->unicornType : None;
    }

    Ref<Machine> machine;
    Ref<PopupMatchingHint> hint;
};
