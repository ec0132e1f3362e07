#include "trials/Doors.h"

#include "engine/app/Aim.h"
#include "game/core/save/PlayerDataManager.h"
#include "game/world/RoomEntrance.h"
#include "game/world/arcade/BackstageRoomController.h"
#include "game/world/menus/GamesPopup.h"
#include "game/world/menus/UIAnimalSelection.h"
#include "game/world/portal/PortalController.h"
#include "trials/Hands.h"
#include "trials/Ways.h"

namespace Doors {
namespace {

constexpr double SPRINGING_UP = 0.6;  // in seconds; buttons and popups don't react to touches while they appear
constexpr int TRIES = 6;

SceneObject* DoorNamed(const std::string& path) {
    SceneObject* door = Aim::Find(path);
    if (!door) throw TrialFailure("the scene has no object " + path);
    return door;
}

GameButton* MenuButtonOf(Scenes scene) {
    for (const auto& each : GamesPopup::OfScene()->games) {
        auto* button = dynamic_cast<GameButton*>(each.Get());
        if (button && GameButton::SceneOf(button->game) == scene) return button;
    }
    return nullptr;
}

void ChoosePet(Child& child, UnicornTypes pet) {
    child.Until("the pets to choose from", [] { return Child::Sees("PetChoice/Overlay/Boards/Board1/Pet1"); });
    child.Wait(2 * SPRINGING_UP);
    const std::vector<UnicornTypes> pets = PlayerDataManager::GetAdultUnicorns(true);
    const size_t place = size_t(std::ranges::find(pets, pet) - pets.begin()) % pets.size();
    const size_t board = place / UIAnimalSelection::BUTTONS_PER_BOARD;
    for (size_t i = 0; i < board; i++) {
        child.Tap("PetChoice/Overlay/Boards/Right");
        child.Wait(2 * UIBoardCarousel::DEFAULT_ROTATION_TIME);
    }
    child.Tap("PetChoice/Overlay/Boards/Board" + std::to_string(board + 1) + "/Pet" +
              std::to_string(place % UIAnimalSelection::BUTTONS_PER_BOARD + 1));
}

// Tries to open the games menu until it is open. While the room presents a gift, only the gift reacts to touches.
void OpenMenu(Child& child) {
    const double end = child.SecondsPlayed() + 90;
    while (!GamesPopup::OfScene()->Object()->IsShown()) {
        if (child.SecondsPlayed() > end) throw TrialFailure("the games menu does not open");
        if (Child::Sees("Popups/BonusCoins/Done"))
            child.Tap("Popups/BonusCoins/Done");
        else if (Child::Sees("Interface/Games"))
            child.Tap("Interface/Games");
        child.Wait(SPRINGING_UP);
    }
}

void ByMenu(Child& child, Scenes scene, UnicornTypes pet) {
    const Ref<GameButton> button = MenuButtonOf(scene);
    OpenMenu(child);
    if (!button->Object()->IsShown()) {
        child.Tap(Child::Sees("GamesTab") ? "ActivitiesButton" : "GamesButton");
        child.Wait(SPRINGING_UP);
    }
    const bool asksForPet = button->openAnimalSelect;
    child.Tap(*button->Object());
    if (asksForPet) ChoosePet(child, pet);
}

// Takes the lift to the arcade room. Tries several times, since a pet may be in the way.
void ByLift(Child& child) {
    for (int i = 0; i < TRIES && IsIn(Scenes::Room); i++) {
        // Until the arcade room was visited, the lift only starts when a pet is put into it.
        if (BackstageRoomController::IsRoomVisited())
            Hands::TapOn(child, DoorNamed("Lift"));
        else
            Hands::CarryAPet(child, DoorNamed("Lift"));
        child.Within(4, [] { return IsIn(Scenes::ArcadeRoom); });
    }
}

void ByPortal(Child& child) {
    for (int i = 0; i < TRIES && IsIn(Scenes::Room); i++) {
        Hands::CarryAPet(child, DoorNamed("Portal/Gate"));
        child.Within(3, [] { return IsIn(Scenes::Portal); });
    }
}

}  // namespace

bool IsIn(Scenes scene) {
    return Scene::ActiveNumber() == int(scene);
}

void Arrive(Child& child, Scenes scene) {
    child.Until("the scene " + std::string(NameOf(scene)), [scene] { return IsIn(scene); });
    child.Until("the curtain to open", Ways::IsOpen);
    child.Wait(SPRINGING_UP);
}

// Goes back to the main room with the back key. The first press may only close a popup. The naming scene ignores the
// back key, so there the child taps the scene's own button.
void Home(Child& child) {
    for (int i = 0; i < TRIES && !IsIn(Scenes::Room); i++) {
        IsIn(Scenes::Naming) ? child.Tap("Hud/Back") : child.Back();
        child.Within(3, [] { return IsIn(Scenes::Room); });
    }
    Arrive(child, Scenes::Room);
}

bool IsOpen(Scenes scene) {
    if (scene == Scenes::ArcadeRoom) return RoomEntrance::IsEntranceUnlocked(RoomType::Arcade);
    if (scene == Scenes::Portal) return PortalController::IsPortalAvailable();
    const GameButton* button = MenuButtonOf(scene);
    return button && Child::Sees("Interface/Games") &&
           UnlockConditionsManager::TryGetCondition(button->unlockCondition)->IsMetNow();
}

void GoTo(Child& child, Scenes scene, UnicornTypes pet) {
    if (scene == Scenes::ArcadeRoom)
        ByLift(child);
    else if (scene == Scenes::Portal)
        ByPortal(child);
    else
        ByMenu(child, scene, pet);
    Arrive(child, scene);
}

}  // namespace Doors
