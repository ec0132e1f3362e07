#include "trials/toddler/Home.h"

#include "engine/app/Aim.h"
#include "engine/draw/Screen.h"
#include "engine/system/Clock.h"
#include "engine/ui/PointerEvents.h"
#include "game/core/popups/PopupsManager.h"
#include "game/core/save/PlayerDataManager.h"
#include "game/core/sound/MusicController.h"
#include "game/dance/floor/room/Boombox.h"
#include "game/dance/floor/room/ForceDance.h"
#include "game/economy/CoinsBar.h"
#include "game/pets/AnimalController.h"
#include "game/pets/BaseAnimalBehaviour.h"
#include "game/world/CameraMovement.h"
#include "game/world/arcade/BackstageRoomController.h"
#include "trials/Doors.h"
#include "trials/Hands.h"
#include "trials/Ways.h"

namespace Toddler {
namespace {

// Describes what is wrong in the room; empty if nothing is wrong.
using Complaint = std::string;

constexpr int PRESSES_TO_HOME = 12;
// Within this many seconds after the random input, the room must be back to normal.
constexpr double CALMING_DOWN = 45;

struct Usual {
    float halfHeight, cameraY;
};
Usual UsualHere() {
    return Doors::IsIn(Scenes::Room) ? Usual{4.5f, 2} : Usual{5, 3};
}

Complaint OfTime() {
    return Clock::TimeScale() == 1 ? "" : "time runs at " + std::to_string(Clock::TimeScale());
}

Complaint OfInput() {
    if (!Ways::IsOpen()) return "the curtain is closed";
    if (PopupsManager::HasActivePopup()) return "a popup does not close";
    if (!Touches::MultiTouch()) return "only one finger is accepted";
    if (const SceneObject* held = BaseRoomController::GetDraggingObject())
        return held->Path() + " is still being dragged though no finger holds it";
    return "";
}

Complaint OfCamera() {
    constexpr float UNSEEN = 0.11f;
    const CameraMovement& mover = *CameraMovement::Instance();
    const Vector3 place = mover.Object()->Position();
    if (CameraMovement::IsFollowing()) return "the camera follows something";
    if (std::abs(mover.cameraToMove->halfHeight - UsualHere().halfHeight) > UNSEEN) return "the camera is zoomed";
    if (std::abs(place.y - UsualHere().cameraY) > UNSEEN) return "the camera is at height " + std::to_string(place.y);
    if (std::abs(place.x - mover.ClampX(place.x, mover.CamHalfWidth())) > UNSEEN) return "the camera is beyond a wall";
    return "";
}

Complaint OfHud() {
    const RoomUIManager& hud = *RoomUIManager::Instance();
    if (hud.uiCanvasGroup->alpha < 1) return "the buttons are faded";
    for (const SceneObject* part : {hud.backBtn->Object(), hud.shopBtn->Object()})
        if (!Aim::At(*part)) return part->Path() + " is not visible";
    if (!hud.backBtn->isInteractive || !hud.gamesBtn->isInteractive) return "the buttons are switched off";
    if (BaseRoomController::GAMES_UNLOCKED() && !Aim::At(*hud.gamesBtn->Object()))
        return "the button of the games menu is not visible";
    if (hud.draggables && !hud.draggables->IsShown()) return "food and milk are hidden";
    if (!CoinsBar::IsActive()) return "the number of coins is not shown";
    const std::string shown = hud.GetInChildren<CoinsBar>()->text->Text();
    if (shown != std::to_string(SavedData::GetInt("Coins"))) return "the player's coins are shown as " + shown;
    return "";
}

// Whether the music is playing and not muted. Any volume above 0 is enough, since a boombox or the ferris wheel may
// lower the music near them for a long time.
bool IsHeard(const MainGameMusic& music) {
    const auto isHeard = [](const AudioSource* source) { return source->IsPlaying() && source->volume > 0; };
    return std::ranges::any_of(music.Object()->GetAllInChildren<AudioSource>(), isHeard);
}

Complaint OfMusic() {
    const MusicController& music = *MusicController::Instance();
    const bool isMain = Doors::IsIn(Scenes::Room);
    if (!IsHeard(isMain ? *music.mainMusic : *music.arcadeMusic) && !Boombox::ActiveBoomboxInWorld())
        return "the room has no music";
    if (IsHeard(isMain ? *music.arcadeMusic : *music.mainMusic)) return "the other room's music plays";
    return music.sourceMusic->IsPlaying() ? "the music of another scene plays" : "";
}

// Whether a pet normally leaves this state after a while. If it stays in the state, the player can't use it any more.
bool IsPassing(AnimalState state) {
    using enum AnimalState;
    constexpr AnimalState PASSING[] = {Dragging, GetBackUp,         PhysicsTakeOver,   MidAir,
                                       Jumping,  JumpingIntoPortal, TeleportingToRoom, ManualControl};
    return std::ranges::count(PASSING, state);
}

Complaint OfPets() {
    const auto pets = AnimalController::Animals();
    for (const BaseAnimalBehaviour* pet : pets) {
        const Vector3 place = pet->Position();
        const bool isInside = place.x > -BaseRoomController::RoomWidthLeft() &&
                              place.x < BaseRoomController::RoomWidthRight() && place.y > -4 && place.y < 12;
        if (!isInside || !pet->Object()->IsShown() || IsPassing(pet->State()))
            return pet->Object()->Path() + " is " + std::string(NameOf(pet->State())) + " at " +
                   std::to_string(place.x) + ", " + std::to_string(place.y) + ", " + std::to_string(place.z);
    }
    if (!Doors::IsIn(Scenes::Room)) return "";
    // Once the arcade room is open, grown pets may be there, so they aren't expected in the main room.
    const bool allCome = !Surroundings::IsArcadeOpen();
    for (int i = 0; i < UNICORN_TYPE_COUNT; i++) {
        const auto type = UnicornTypes(i);
        const AnimalLifeTypes stage = PlayerDataManager::GetAnimalLifeType(type);
        const bool isExpected = stage != AnimalLifeTypes::Null && (allCome || stage != AnimalLifeTypes::Adult);
        if (isExpected && !AnimalController::AnimalExists(type))
            return std::string(NameOf(type)) + " is missing in the room";
    }
    return "";
}

Complaint WhatIsSeen() {
    for (const auto look : {OfTime, OfInput, OfCamera, OfHud, OfMusic, OfPets})
        if (Complaint complaint = look(); !complaint.empty()) return complaint;
    return "";
}

bool IsInRoom() {
    return Doors::IsIn(Scenes::Room) || Doors::IsIn(Scenes::ArcadeRoom);
}

// Closes the popup by its cross or, if it has none, by another button.
void ClosePopup(Child& child) {
    if (Child::Sees("PetChoice/Overlay/Return")) return child.Tap("PetChoice/Overlay/Return");
    const PopupController* popup = Scene::Find<PopupController>();
    if (!popup) return;
    std::vector<Vector2> crosses, others;
    for (const Image* image : popup->Object()->GetAllInChildren<Image>()) {
        const SceneObject& object = *image->Object();
        const auto pixel =
            object.Get<IPointerDownHandler>() || object.Get<ITouchable>() ? Aim::At(object) : std::nullopt;
        if (pixel) (object.Name() == "Close" || object.Name() == "Exit" ? crosses : others).push_back(*pixel);
    }
    child.Tap(!crosses.empty() ? crosses.back() : !others.empty() ? others.back() : Screen::Size() / 2.f);
}

Complaint OfScrolling(Child& child) {
    const float x = Camera::Main()->Object()->Position().x;
    return Ways::ScrollTo(child, x < 0 ? x + 3 : x - 3) ? "" : "the room does not scroll";
}

Complaint OfShop(Child& child) {
    if (!IsInRoom() || !Child::Sees("Interface/Shop")) return "the shop's button has gone";
    child.Tap("Interface/Shop");
    if (!child.Within(1, PopupsManager::HasActivePopup)) return "the shop does not open";
    child.Wait(2 * PopupController::APPEAR_TIME);
    ClosePopup(child);
    return child.Within(1, [] { return !PopupsManager::HasActivePopup(); }) ? "" : "the shop does not close";
}

// Whether the arcade room still shows the lesson of the first visit, which hides the buttons.
bool IsInLesson() {
    return Doors::IsIn(Scenes::ArcadeRoom) && !BackstageRoomController::IsRoomVisited();
}

// Waits until the room passes all checks, for example of its pets, music and shop, and throws if this takes too long.
// Returns false if another scene opens meanwhile, or if the arcade room shows the lesson of the player's first visit.
bool LookAtRoom(Child& child) {
    const int room = Scene::ActiveNumber();
    Complaint complaint;
    for (const double end = child.SecondsPlayed() + CALMING_DOWN; child.SecondsPlayed() < end; child.Wait(0.5)) {
        if (Scene::ActiveNumber() != room || IsInLesson()) return false;
        if (ForceDance::IsForceDanceWorking()) Hands::TapFirstDancer(child);
        complaint = WhatIsSeen();
        if (complaint.empty()) complaint = OfScrolling(child);
        if (complaint.empty()) complaint = OfShop(child);
        if (complaint.empty()) return true;
        ClosePopup(child);
    }
    throw TrialFailure("after " + std::to_string(int(CALMING_DOWN)) + " s at home, " + complaint);
}

// Leads the simulated player back to a room, usually with the back key.
void FindRoom(Child& child) {
    for (int presses = 0; !IsInRoom(); presses++) {
        if (presses == PRESSES_TO_HOME) throw TrialFailure("the back key does not lead back to a room");
        const std::string scene = Scene::ActiveName();
        if (Doors::IsIn(Scenes::Naming))
            child.Tap("Hud/Back");
        else if (presses % 2 == 1 && Child::Sees("Easel/Tools/Back"))  // the back key doesn't leave a begun picture
            child.Tap("Easel/Tools/Back");
        else
            child.Back();
        child.Within(3, [&] { return Scene::ActiveName() != scene; });
        if (Doors::IsIn(Scenes::Intro)) Ways::IntoTheRoom(child);
    }
}

void LeaveArcade(Child& child) {
    for (int presses = 0; Doors::IsIn(Scenes::ArcadeRoom); presses++) {
        if (presses == PRESSES_TO_HOME) throw TrialFailure("the back key does not lead out of the arcade room");
        child.Back();
        child.Within(2, [] { return !Doors::IsIn(Scenes::ArcadeRoom); });
    }
}

// Buys an egg on purpose, since random touches hardly ever do. `Guard` checks that the player gets the egg.
void BuyAnEgg(Child& child) {
    const UnicornSpawnData* next = Hands::NextEggOnSale();
    if (!next || !CoinsBar::CanBuy(next->price)) return;
    child.Wait(2 * PopupController::APPEAR_TIME);
    if (Doors::IsIn(Scenes::Room)) Hands::TapInShop(child, next->unicornType);
}

}  // namespace

void LookAtHome(Child& child) {
    for (int ways = 0; ways < PRESSES_TO_HOME; ways++) {
        FindRoom(child);
        if (LookAtRoom(child) && Doors::IsIn(Scenes::Room)) return BuyAnEgg(child);
        LeaveArcade(child);
    }
    throw TrialFailure("other scenes open again and again while the room is checked");
}

}  // namespace Toddler
