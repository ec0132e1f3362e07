// Chooses a pet's name and favourite things: in each of five rooms, pops bubbles and picks one of the items inside.
#include "game/naming/NamingController.h"
#include "trials/journey/activities/Activities.h"
#include "trials/journey/activities/Stay.h"

namespace Activities {
namespace {

using namespace PetNaming;

template <class Thing>
const SceneObject* FirstInReach() {
    for (const Thing* thing : Scene::FindAll<Thing>())
        if (IsInReach(*thing->Object())) return thing->Object();
    return nullptr;
}

// Taps repeatedly, since the first taps may have no effect while the objects are still appearing.
template <class Thing>
void TapUntil(Child& child, const std::string& what, const Child::Condition& isDone) {
    child.Until(what, [&] {
        if (const SceneObject* thing = isDone() ? nullptr : FirstInReach<Thing>()) child.Tap(*thing);
        return isDone();
    });
}

void FillSlot(Child& child, const NamingController& scene) {
    child.Tap(*scene.bubbleMachine->button->Object());
    child.Until("the bubbles", [&] { return scene.State() == NamingSceneState::UnpackingBubbles; });
    TapUntil<NamingBubble>(child, "all bubbles to burst", [&] { return scene.State() == NamingSceneState::Selection; });
    TapUntil<NamingItem>(child, "the pick to be on the board",
                         [&] { return scene.board->HasAreaData(scene.CurrentArea()); });
}

}  // namespace

void GiveName(Child& child) {
    constexpr double WATCHING_THE_ROOM = 2;
    const auto scene = Arrive<NamingController>(child);
    for (int room = 0; room < AREA_COUNT; room++) {
        child.Until("the room to stand still",
                    [&] { return scene->CanSwitchRooms() && !scene->roomCarousel->IsMoving(); });
        child.Wait(0.6);
        if (!scene->board->HasAreaData(scene->CurrentArea())) FillSlot(child, *scene);
        child.Wait(WATCHING_THE_ROOM);
        child.Tap(*scene->arrowRight->Object());
    }
    if (scene->board->HasMissingData()) throw TrialFailure("the arrow has not led to every choice");
    child.Wait(WATCHING_THE_ROOM);
    TakePicture(child);
    Leave(child, "Hud/Back");
}

}  // namespace Activities
