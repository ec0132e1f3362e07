/*
 * Passes the events of a room on to the things in it. Each function searches the scene anew
 * through `ThingsInOrder`, so no list has to be kept up to date when things appear or vanish. Some
 * functions notify all things, while `OfferDrop` and `HoldCamera` stop at the first one that
 * answers true.
 */
#include "game/world/RoomThing.h"

#include <algorithm>

#include "engine/app/App.h"
#include "engine/physics/TouchShape.h"
#include "engine/scene/Scene.h"
#include "engine/system/Log.h"
#include "game/pets/BaseAnimalBehaviour.h"
#include "game/world/ScaleByZ.h"

// Returns `Ref`s, because a call to one of the objects may destroy another one in the list.
static std::vector<Ref<IRoomThing>> ThingsInOrder(RoomThings::Order order = {}, bool hiddenToo = true) {
    std::vector<IRoomThing*> things = Scene::FindAll<IRoomThing>(hiddenToo);
    // The sort key is the position of the kind in `order`. Kinds that aren't listed all get the
    // end position, and because the sort is stable, they stay in the order of the scene after the
    // listed ones. An empty `order` therefore changes nothing.
    std::ranges::stable_sort(things, {}, [&](IRoomThing* thing) { return std::ranges::find(order, thing->Kind()); });
    return {things.begin(), things.end()};
}

void RoomThings::Load(Order order) {
    std::vector<Ref<IRoomThing>> loaded;
    const auto isLoaded = [&](IRoomThing* thing) {
        return std::ranges::find(loaded, thing, &Ref<IRoomThing>::Get) != loaded.end();
    };
    // Searches again after each call, because `OnRoomLoad` may create or destroy things. If a toy
    // creates a door and doors come first in `order`, the new door is loaded before the remaining
    // toys. The loop ends when a search finds only loaded things.
    while (true) {
        const auto things = ThingsInOrder(order);
        const auto next = std::ranges::find_if_not(things, isLoaded);
        if (next == things.end()) return;
        // The thing is recorded before it is called, so the next search skips it.
        loaded.emplace_back(*next)->OnRoomLoad();
    }
}

void RoomThings::LoadAgain(ThingKind kind) {
    for (const auto& thing : ThingsInOrder())
        if (thing && thing->Kind() == kind) thing->OnRoomLoad();
}

void RoomThings::Ready(Order order) {
    for (const auto& thing : ThingsInOrder(order))
        if (thing) thing->OnRoomReady();
}

Vector2 RoomThings::Reach(Vector2 reach) {
    // The range can only grow: -10 to 10 with a thing that reaches from -4 to 15 becomes -10 to
    // 15.
    for (const auto& thing : ThingsInOrder())
        if (const auto part = thing->Reach()) reach = {std::min(reach.x, part->x), std::max(reach.y, part->y)};
    return reach;
}

static void LogRefusedDrop(const BaseAnimalBehaviour& pet, const std::vector<Ref<SceneObject>>& hits,
                           const std::vector<Ref<IRoomThing>>& things) {
    if (!App::IsForDevelopers()) return;
    std::string text = "No object took " + pet.Object()->Name() + " where it was dropped. ";
    if (hits.empty()) return Log::Info(text + "There is no touch shape at this position.");
    text += "Touch shapes at this position:";
    for (const auto& hit : hits)
        if (hit) text += " " + hit->Path();
    text += ". Objects that could have taken it:";
    for (const auto& thing : things)
        if (const auto* component = dynamic_cast<Component*>(thing.Get())) text += " " + component->Object()->Name();
    Log::Info(text);
}

static std::vector<Ref<SceneObject>> ObjectsBehind(const BaseAnimalBehaviour& pet, Vector3 point) {
    std::vector<Ref<SceneObject>> hits;
    for (const TouchShape* shape : TouchShape::FindInBox(point, Vector2(0.5f)))
        if (!shape->Object()->IsUnder(pet.Object())) hits.push_back(shape->Object());
    return hits;
}

// Whether this thing is a door that has opened for the held pet. Toys and beds don't count: they are nearly everywhere,
// and would take pets that the player drops on the fairy girl.
static bool HasOpened(const IRoomThing& thing, const SceneObject& hit) {
    const auto* feedback = hit.Get<HoverFeedback>();
    return feedback && feedback->IsHovering() && thing.Kind() != ThingKind::Toy && thing.Kind() != ThingKind::Bed;
}

bool RoomThings::OfferDrop(BaseAnimalBehaviour& pet, Vector3 point, Order order) {
    // Hidden things can't take a pet, so they are left out here.
    const auto things = ThingsInOrder(order, false);
    // Search at the pet's position, not the finger's: a door opens when the pet itself is over it.
    for (const auto& hit : ObjectsBehind(pet, pet.Position()))
        for (const auto& thing : things)
            if (hit && thing && HasOpened(*thing, *hit) && thing->TakeDropped(pet, *hit)) return true;
    const auto hits = ObjectsBehind(pet, point);
    // The objects are the outer loop, so an object in front wins over one behind it, whatever
    // their kinds. `order` only decides between things that would accept the same object.
    for (const auto& hit : hits)
        for (const auto& thing : things)
            if (hit && thing && thing->TakeDropped(pet, *hit)) return true;
    LogRefusedDrop(pet, hits, things);
    return false;
}

void RoomThings::PetHasGrownUp(BaseAnimalBehaviour& pet, Order order) {
    for (const auto& thing : ThingsInOrder(order))
        if (thing) thing->OnPetGrownUp(pet);
}

bool RoomThings::HoldCamera() {
    return std::ranges::any_of(ThingsInOrder(), [](const auto& thing) { return thing->HoldsCamera(); });
}

bool RoomThings::ReturnFrom(Scenes scene) {
    bool isPlaced = false;
    // Doesn't stop at the first thing that returns true, because the others must also learn of the
    // return.
    for (const auto& thing : ThingsInOrder())
        if (thing && thing->OnReturnFrom(scene)) isPlaced = true;
    return isPlaced;
}
