/*
 * Walks the simulated player through the main room, its popups and the chosen scenes, and throws
 * when an object lies out of reach or the young don't grow up. Entering comes first, since
 * everything after it assumes that the player stands in the main room. Each visit starts and ends
 * there, and positions are checked again after each return.
 */
#include "trials/damage/Tour.h"

#include "engine/draw/Screen.h"
#include "game/core/popups/PopupsManager.h"
#include "game/core/save/PlayerDataManager.h"
#include "game/minigames/basketball/BasketballGameController.h"
#include "game/pets/AnimalController.h"
#include "game/pets/BaseBabyBehaviour.h"
#include "game/pets/IRoomCharacter.h"
#include "game/world/BaseRoomController.h"
#include "game/world/Giftbox.h"
#include "trials/Hands.h"
#include "trials/Ways.h"
#include "trials/journey/activities/Activities.h"
#include "trials/journey/activities/Stay.h"

namespace Damage {
namespace {

constexpr double A_LOOK = 0.7, A_STAY = 2;

// Plays until the game ends. Once all trophies are won, a game ends only when the child misses, so the child shoots
// without aiming.
void PlayBasketball(Child& child) {
    const auto court = Activities::Arrive<Basketball::BasketballGameController>(child);
    // Levels below the number of trophies still leave one to win: with 5 trophies, levels 0 to 4
    // are played to win, and level 5 takes the path below.
    if (PlayerDataManager::TrophyLevel() < std::ssize(court->trophies)) return Activities::WinBasketball(child);
    // Checks for a result before each shot, allowing it 2 seconds, and stops after 30 shots at the
    // latest.
    for (int shot = 0; shot < 30 && !child.Within(2, Activities::HasResult); shot++)
        child.Tap(Screen::Size() * Vector2(0.15f, 0.7f));
    child.Until("the end of the game", Activities::HasResult);
    child.Wait(A_STAY);
}

// Looking up any other scene throws, so a tour with `playsGames` may only contain these.
// `Everywhere`, for example, includes Drawing and can only be used for looking.
const std::map<Scenes, void (*)(Child&)> GAMES = {
    {Scenes::Jumper, Activities::WinJumping},   {Scenes::Portal, Activities::WinJumping},
    {Scenes::Basketball, PlayBasketball},       {Scenes::Dancing, Activities::WinBattle},
    {Scenes::DressUp, Activities::DressUp},     {Scenes::HairColoring, Activities::ColourHair},
    {Scenes::BodyPaint, Activities::PaintBody}, {Scenes::Naming, Activities::GiveName},
};

// Saved positions aren't checked by the game in every case, so an object could be outside the room and unreachable.
void CheckIsInRoom(const SceneObject& object) {
    // The room itself gives the limits for x, while y and z have fixed ones: a height of 29
    // passes, and 30 fails.
    constexpr float HEIGHT = 30, DEPTH = 10;
    const Vector3 place = object.Position();
    if (place.x >= -BaseRoomController::RoomWidthLeft() && place.x <= BaseRoomController::RoomWidthRight() &&
        std::abs(place.y) < HEIGHT && std::abs(place.z) < DEPTH)
        return;
    throw TrialFailure(object.Path() + " is not in the room");
}

void CheckAllAreInRoom() {
    for (IRoomCharacter* character : Scene::FindAll<IRoomCharacter>())
        CheckIsInRoom(*dynamic_cast<Component&>(*character).Object());
    for (const BaseBabyBehaviour* baby : AnimalController::BabyAnimals()) CheckIsInRoom(*baby->Object());
    for (const Giftbox* box : Scene::FindAll<Giftbox>()) CheckIsInRoom(*box->Object());
}

// A button or tab that isn't visible is skipped without a failure.
void LookInto(Child& child, const std::string& button, std::initializer_list<const char*> tabs = {}) {
    if (!Child::Sees(button)) return;
    child.Tap(button);
    child.Wait(A_LOOK);
    for (const char* tab : tabs) {
        if (Child::Sees(tab)) child.Tap(tab);
        child.Wait(A_LOOK);
    }
    if (PopupsManager::HasActivePopup()) child.Tap("Close");
    child.Until("a popup to close", [] { return !PopupsManager::HasActivePopup(); });
    child.Wait(A_LOOK);
}

void RaiseTheYoung(Child& child) {
    // The limit counts from the call: if it starts at second 40, the trial fails after second 220.
    // Without any young, the loop ends at once.
    for (const double end = child.SecondsPlayed() + 180; AnimalController::TotalBabyCount() > 0; child.NextFrame()) {
        if (child.SecondsPlayed() > end) throw TrialFailure("the eggs and newborns don't grow up");
        Hands::TendTheYoung(child);
    }
}

}  // namespace

Tour Tour::Everywhere() {
    using enum Scenes;
    return {.scenes = {Jumper, Drawing, Basketball, Dancing, DressUp, Portal, DanceFloor, HairColoring, ArcadeRoom,
                       Naming, BodyPaint},
            .opensPopups = true};
}

void Tour::Enter(Child& child) {
    Ways::IntoTheRoom(child);
    Doors::Arrive(child, Scenes::Room);
}

void Tour::Play(Child& child) const {
    Enter(child);
    PlayOn(child);
}

void Tour::PlayOn(Child& child) const {
    child.Wait(A_LOOK);
    // This comes before any popup or visit, so that it sees the positions with which the room was
    // loaded.
    CheckAllAreInRoom();
    if (opensPopups) {
        LookInto(child, "Interface/Shop", {"PetsButton", "MovesButton", "FormationsButton"});
        LookInto(child, "Interface/Purse");
        LookInto(child, "Interface/Games");
    }
    // The pet is away if the player's data contains it but the room doesn't. If the wardrobe is
    // locked, the pet isn't fetched and the tour goes on.
    const bool isAway = fetchesPet && PlayerDataManager::AnimalExists(pet) && !AnimalController::AnimalExists(pet);
    // Take the pet to the wardrobe and back, which always puts it into the main room.
    if (isAway && Doors::IsOpen(Scenes::DressUp)) Visit(child, Scenes::DressUp);
    if (raisesYoung && playsGames) RaiseTheYoung(child);
    for (const Scenes scene : scenes)
        if (!mayBeShut || Doors::IsOpen(scene)) Visit(child, scene);
}

void Tour::Visit(Child& child, Scenes scene) const {
    Doors::GoTo(child, scene, pet);
    playsGames ? GAMES.at(scene)(child) : child.Wait(A_STAY);
    // The arcade room is checked while the player is still inside, because the check after the
    // return takes place in the main room.
    if (scene == Scenes::ArcadeRoom) CheckAllAreInRoom();
    Doors::Home(child);
    CheckAllAreInRoom();
}

}  // namespace Damage
