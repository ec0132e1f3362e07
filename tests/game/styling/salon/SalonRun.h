// Base class for tests of the salon's scenes, where the player uses tools on a pet.
#pragma once

#include "engine/app/Aim.h"
#include "engine/app/App.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Screen.h"
#include "engine/ui/Touches.h"
#include "game/core/flow/Scenes.h"
#include "game/pets/AnimalData.h"
#include "game/pets/AnimalSelection.h"
#include "tests/game/styling/DressingRun.h"

class SalonRun : public DressingRun {
protected:
    // Opens the scene with this pet selected (`None`: no pet), and waits until all tools are ready.
    static void Enter(Scenes scene, UnicornTypes type) {
        Screen::SetSize(1280, 720);
        AnimalSelection::ClearSelectedAnimal();
        if (type != UnicornTypes::None)
            AnimalSelection::SetSelectedAnimal({type, AnimalData::GetUnicornCategoryFromUnicornType(type)});
        Scene::Load(scene);
        Advance(3.2);
    }

    static Vector3 PlaceOf(std::string_view name) { return Aim::Find(name)->Position(); }
    void Press(std::string_view name) {
        finger = Aim::At(*Aim::Find(name)).value();
        Touches::Press(1, finger);
        Advance(0);
    }
    void MoveTo(Vector3 place, double seconds) {
        finger = Camera::Main()->ToScreen(place);
        Touches::Move(1, finger);
        Advance(seconds);
    }
    // Lifts the finger and waits until the tool has returned to its place.
    void Lift(double seconds = 0.7) {
        Touches::Lift(1, finger);
        Advance(seconds);
    }
    void Hold(std::string_view name, double seconds) {
        Press(name);
        Advance(seconds);
        Lift();
    }

private:
    Vector2 finger{0};
};
