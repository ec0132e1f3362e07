// The child's chores that lead out of a room: activities, tunes, and the lift.
#include "game/core/popups/PopupsManager.h"
#include "game/dance/floor/room/DanceFloor.h"
#include "game/economy/UnlockConditionsManager.h"
#include "game/minigames/ToyGift.h"
#include "game/minigames/basketball/trophies/BasketBallTrophyShelf.h"
#include "game/naming/NamingEntrance.h"
#include "game/world/World.h"
#include "game/world/arcade/BackstageRoomController.h"
#include "game/world/arcade/BodyPaintEntrance.h"
#include "game/world/arcade/Lift.h"
#include "game/world/arcade/toys/ArcadeUnlockableToy.h"
#include "game/world/portal/CollectableTune.h"
#include "game/world/portal/LockedEggController.h"
#include "game/world/portal/PortalController.h"
#include "game/world/portal/TuneHintsPopupController.h"
#include "game/world/wardrobes/WardrobeToy.h"
#include "trials/Belongings.h"
#include "trials/Doors.h"
#include "trials/Hands.h"
#include "trials/Ways.h"
#include "trials/journey/Day.h"
#include "trials/journey/activities/Activities.h"

namespace Journey {

using namespace Hands;

namespace {

// The object of this class in the current room, or null.
template <class T>
SceneObject* Door() {
    const T* door = Scene::Find<T>();
    return door ? door->Object() : nullptr;
}

struct Activity {
    Scenes scene;
    void (*play)(Child&);
    std::optional<UnlockCondition> condition;  // what unlocks the activity; empty if another chore opens it
    SceneObject* (*door)() = nullptr;  // the object on which a pet is dropped to enter; null if the games menu is used
};

constexpr Activity ACTIVITIES[] = {
    {Scenes::Jumper, Activities::WinJumping, UnlockCondition::Jumper},
    {Scenes::Drawing, Activities::Colour, UnlockCondition::Drawing},
    {Scenes::Dancing, Activities::WinBattle, UnlockCondition::Dancing},
    {Scenes::Basketball, Activities::WinBasketball, UnlockCondition::Basketball,
     Door<Basketball::BasketBallTrophyShelf>},
    {Scenes::DressUp, Activities::DressUp, UnlockCondition::DressUp, Door<DressUpToy>},
    {Scenes::HairColoring, Activities::ColourHair, UnlockCondition::HairColoring, Door<HairColoringToy>},
    {Scenes::DanceFloor, Activities::DanceOnFloor, UnlockCondition::Dancing, Door<DanceFloor>},
    {Scenes::Naming, Activities::GiveName, UnlockCondition::Naming, Door<PetNaming::NamingEntrance>},
    {Scenes::BodyPaint, Activities::PaintBody, UnlockCondition::BodyPainting, Door<BodyPaintEntrance>},
    {Scenes::Portal, Activities::WinJumping, {}},
};

}  // namespace

// Plays the activity whose scene is open, even if a pet has entered it by accident.
void Day::PlayActivity() {
    const auto activity = std::ranges::find(ACTIVITIES, Scenes(Scene::ActiveNumber()), &Activity::scene);
    if (activity == std::end(ACTIVITIES)) throw TrialFailure("a scene without a known activity has opened");
    activity->play(child);
}

// --- Leaving the room

void Day::AwaitDeparture(double seconds) {
    child.Within(seconds, [] { return !Ways::IsOpen(); });
}

void Day::CarryInto(SceneObject& door) {
    if (CarryAPet(child, &door)) AwaitDeparture(5);
}

void Day::SeatDancers() {
    constexpr int DANCERS = 3;
    const DanceFloor* floor = Scene::Find<DanceFloor>();
    if (floor->OccupiedPodsCount() < DANCERS) {
        CarryAPet(child, (*std::ranges::find(floor->pods, false, &DanceFloorPod::IsOccupied))->Object());
        return;
    }
    TapOn(child, floor->button->Object());
    AwaitDeparture(1);
}

bool Day::TakeTheLift() {
    const bool isWantedBelow =
        IsNew(Scenes::Naming) || IsNew(Scenes::BodyPaint) || !PlayerDataManager::AllArcadeRoomToysUnlocked();
    if (World::Instance() && !(BackstageRoomController::IsRoomVisited() && isWantedBelow)) return false;
    TapOn(child, Door<Lift>());
    AwaitDeparture(1);
    return true;
}

// --- Activities

bool Day::TryAnActivity() {
    for (const auto& [scene, play, condition, door] : ACTIVITIES) {
        if (!IsNew(scene) || !condition || !UnlockConditionsManager::IsConditionAchieved(*condition)) continue;
        if (door && !door()) continue;  // the door is in the other room
        if (!door)
            Doors::GoTo(child, scene);
        else if (scene == Scenes::DanceFloor)
            SeatDancers();
        else
            CarryInto(*door());
        return true;
    }
    return false;
}

// Wins one toy for every second pet, since more toys make the room wider and tidying slower. The first toy is won as
// soon as the jumping game is open.
bool Day::WinAToy() {
    const Belongings has = Belongings::Now();
    if (!World::Instance() || !ToyGift::IsPlaceLeft() || 2 * has.toys > has.grownPets || has.toys == 0) return false;
    Doors::GoTo(child, Scenes::Jumper);
    return true;
}

bool Day::WinTrophies() {
    const auto* shelf = Scene::Find<Basketball::BasketBallTrophyShelf>();
    if (!shelf || IsNew(Scenes::Basketball) || PlayerDataManager::TrophyLevel() >= std::ssize(shelf->trophyPlacements))
        return false;
    Doors::GoTo(child, Scenes::Basketball);
    return true;
}

// --- Tunes

// If the child has too few tunes for a locked object, a tap on the object offers games that pay a tune. The child plays
// the shortest of them.
void Day::PlayForATune(SceneObject& locked) {
    TapOn(child, &locked);
    const Ref<TuneHintsPopupController> hints = TuneHintsPopupController::OfScene();
    if (!child.Within(0.5, [&] { return hints && hints->Object()->IsShown(); })) return;
    child.Wait(PopupController::APPEAR_TIME);
    Remember("TuneHints");
    for (const AnimatableButton* game :
         {hints->drawingButton.Get(), hints->basketballButton.Get(), hints->jumperButton.Get()})
        if (game->Object()->IsShown()) {
            child.Tap(*game->Object());
            return AwaitDeparture(1);
        }
    throw TrialFailure("no game is offered in which a tune can be won");
}

// Collects the tunes that unlock an egg. The child goes through the portal for the locked egg and again for a tune,
// then collects tunes in the room, and gets the rest by playing games.
bool Day::HuntTunes() {
    const auto* portal = Scene::Find<PortalController>();
    if (!portal || !portal->portal->IsShown() || PlayerDataManager::AnimalExists(portal->portalData->spawnEgg))
        return false;
    const PortalStates state = PlayerDataManager::PortalState();
    if (const CollectableTune* tune = Nearest<CollectableTune>()) {
        Remember("TuneHunt");
        TapOn(child, tune->Object());
        child.Wait(0.6);
    } else if (state == PortalStates::SpawnEgg) {
        CarryInto(*portal->portal);
    } else if (SceneObject* egg = Door<LockedEggController>(); egg && PlayerDataManager::AvailableTunes().empty()) {
        state == PortalStates::SpawnTune ? CarryInto(*portal->portal) : PlayForATune(*egg);
    }
    return true;
}

bool Day::BuyArcadeToys() {
    const auto* toy = Nearest<ArcadeUnlockableToy>([](ArcadeUnlockableToy& each) { return each.IsLocked(); });
    if (!toy) return false;
    Remember("ArcadeRoom");
    PlayForATune(*toy->Object());
    return true;
}

}  // namespace Journey
