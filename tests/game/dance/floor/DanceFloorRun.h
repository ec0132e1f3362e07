// Base class for tests of the dance floor in its real scene, played with touches.
#pragma once

#include "engine/app/App.h"
#include "game/core/save/TempDataManager.h"
#include "game/dance/floor/DanceFloorController.h"
#include "tests/game/FurnishedRoom.h"

namespace Disco {

class DanceFloorRun : public FurnishedRoom {
protected:
    static constexpr UnicornTypes PETS[] = {UnicornTypes::PegasieAngel, UnicornTypes::SmallBlue, UnicornTypes::TallEmo,
                                            UnicornTypes::SmallMint, UnicornTypes::TallFiery};

    static void OwnAllMoves() {
        for (int item = 0; item <= int(MoveItemType::FormationW); item++)
            MoveNames::SetOwned(NameOf(MoveItemType(item)));
    }
    void Arrive(int pets, bool withFairy = false) {
        DanceFloorController::ClearSelectedData();
        for (int pod = 0; pod < pets; pod++) DanceFloorController::SelectUnicorn(4 - pod, PETS[pod]);
        DanceFloorController::SetFairyJoined(withFairy);
        TempDataManager::Data().LastRoom = Scenes::Room;
        Scene::Load(Scenes::DanceFloor);
        Advance(0.05);
        game = BaseActivityController::Running<DanceFloorController>();
    }
    // Opens the dance floor with N pets and waits until the player can choose moves and formations.
    void Begin(int pets, bool withFairy = false) {
        Arrive(pets, withFairy);
        ASSERT_TRUE(Within(5, [this] { return !game->countdownFade->IsShown(); }));
        Advance(1.05);
    }

    static void Tap(const SceneObject* object) {
        Touches::Press(0, object->Position());
        Touches::Lift(0, object->Position());
        Advance(0.03);
    }
    static void Tap(const std::string& name) { Tap(Scene::FindByName(name)); }
    // Chooses an item of a menu, even if it is scrolled out of view.
    static void Pick(std::string_view item) { Scene::FindByName(item)->Get<MoveSelectButton>()->Click(); }

    std::vector<DanceFloorDancer*> Dancers() const {
        std::vector<DanceFloorDancer*> spawned;
        for (DanceFloorDancer* dancer : game->dancers)
            if (dancer->IsSpawned()) spawned.push_back(dancer);
        return spawned;
    }
    static bool IsAt(const Component* dancer, Vector3 place) {
        return glm::distance(dancer->Object()->Position(), place) < 1e-4f;
    }
    static std::string ClipOf(const Component* dancer, AnimationTrack track = AnimationTrack::Body) {
        return dancer->GetInChildren<Figure>()->Tracks().Current(int(track))->Name();
    }

    Ref<DanceFloorController> game;
};

}  // namespace Disco
