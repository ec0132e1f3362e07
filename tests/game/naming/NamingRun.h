// Base class for tests of the naming scene, played with touches.
#pragma once

#include "engine/app/Aim.h"
#include "game/naming/NamingController.h"
#include "game/pets/AnimalSelection.h"
#include "tests/game/world/arcade/ArcadeRun.h"

using namespace PetNaming;

// A usual round is EnterWith, GoTo, Blow and PickFirst. These steps also wait for the animations
// they start, so that the next touch is accepted. Game() dereferences the current instance and
// therefore needs a loaded naming scene.
class NamingRun : public ArcadeRun {
protected:
    using State = NamingSceneState;
    static constexpr NamingArea AREAS[] = {NamingArea::Name, NamingArea::Color, NamingArea::Hobby, NamingArea::BFF,
                                           NamingArea::DressUp};

    static NamingController& Game() { return *NamingController::NamingInstance(); }
    static bool Reaches(State state, double seconds = 8) {
        return Within(seconds, [state] { return Game().State() == state; });
    }
    static void EnterWith(UnicornTypes pet) {
        AnimalSelection::SetSelectedAnimal({pet});
        Scene::Load(Scenes::Naming);
        Advance(3);
    }

    static void Tap(const SceneObject* object) { TapAt(Aim::At(*object).value()); }
    static void Tap(std::string_view path) { Tap(Scene::FindByPath(path)); }
    static void GoTo(NamingArea area) {
        Game().roomCarousel->RotateTo(area);
        Advance(0.8);
    }
    // Looks into the current room alone, so items still waiting in another room are not counted.
    static std::vector<NamingItem*> Choices() {
        return Game().roomCarousel->CurrentRoom().Object()->GetAllInChildren<NamingItem>();
    }
    // A failed ASSERT leaves just this function, so callers wrap it in ASSERT_NO_FATAL_FAILURE to
    // stop as well.
    static void Blow() {
        Tap("Machine/Button");
        ASSERT_TRUE(Reaches(State::UnpackingBubbles));
        for (NamingBubble* bubble : Scene::FindAll<NamingBubble>()) TapAt(PixelOf(bubble->TargetPos()));
        ASSERT_TRUE(Reaches(State::Selection, 0.3));
        // New items ignore taps for a moment, and a pick that followed at once would be lost.
        Advance(0.55);
    }
    // Picks the first of the offered choices and returns its text.
    static std::string PickFirst() {
        // Copies the text before the tap, because the choices disappear soon after a pick.
        const std::string text(Choices().at(0)->Text());
        TapAt(PixelOf(Choices().at(0)->Object()->Position()));
        Advance(0.5);
        return text;
    }
    static NamingData Saved(UnicornTypes pet) {
        NamingData record;
        PlayerDataManager::TryGetNamingData(pet, record);
        return record;
    }
};
