// What the simulated player does to get to another scene, such as starting a minigame or taking the lift.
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

// Finds the object with the component `T` in the current room. Null if there is none.
template <class T>
SceneObject* Door() {
    const T* door = Scene::Find<T>();
    return door ? door->Object() : nullptr;
}

struct Activity {
    Scenes scene;
    void (*play)(Child&);
    // what unlocks the activity for `TryAnActivity`; empty for the portal, since `HuntTunes` enters it instead
    std::optional<UnlockCondition> condition;
    // where the player drops a pet to start the activity; null if the games menu starts it
    SceneObject* (*door)() = nullptr;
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

// Plays the minigame or other activity of the scene that is open.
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
        if (door && !door()) continue;  // the activity can't be entered from this room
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

// Opens the jumping game to win another toy, unless there is already more than one toy for every two grown pets: many
// toys make the room wider, and tidying slower. The first toy is won by `TryAnActivity`.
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

// Taps an object that costs tunes, which are collectable notes of music. If the player has too few of them, opens the
// shortest game in which a tune can be won.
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

// Wins a locked egg in the portal's minigame, then collects the notes of music that unlock it.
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
