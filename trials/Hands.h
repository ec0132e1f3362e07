// Touching and carrying objects in a room. Pets may walk in front of them, and the camera may move on its own, so each
// action can fail. The caller must check the result and try again.
#pragma once

#include "game/core/popups/Popups.h"
#include "game/economy/UnicornSpawnData.h"
#include "game/pets/BaseAnimalBehaviour.h"
#include "trials/Child.h"

namespace Hands {

// The object's horizontal distance from the centre of the screen, in units.
float WayTo(const SceneObject& thing);
bool IsOnScreen(const SceneObject& thing);

// The object of this class that is nearest to the centre of the screen and fulfils the condition. Null if there is
// none.
template <class T>
T* Nearest(const std::function<bool(T&)>& isWanted = [](T&) { return true; }) {
    T* nearest = nullptr;
    for (T* thing : Scene::FindAll<T>())
        if (isWanted(*thing) && (!nearest || WayTo(*thing->Object()) < WayTo(*nearest->Object()))) nearest = thing;
    return nearest;
}

// Scrolls to the object unless it is clearly visible.
bool GoTo(Child& child, Ref<SceneObject> thing);
// Scrolls to the object and taps it where nothing covers it.
void TapOn(Child& child, Ref<SceneObject> thing);
// Drags an item of the interface to a pet.
void Offer(Child& child, Ref<SceneObject> item, Ref<SceneObject> eater);
// Picks up a pet and drops it on `place`. If no pet is nearby, calls one first. Returns null if this fails.
Ref<BaseAnimalBehaviour> CarryAPet(Child& child, Ref<SceneObject> place);
// Lifts the pet from its seat and puts it on the floor.
void PutDown(Child& child, Ref<BaseAnimalBehaviour> pet);

// Taps an egg or newborn that waits for a tap, or feeds a hungry newborn. Returns false immediately if there is nothing
// to do.
bool TendTheYoung(Child& child);
// After a prize in the dance battle, the pets dance in a line and the camera can't be moved until the player taps the
// dancer to which the hint hand points.
void TapFirstDancer(Child& child);

// Taps the button and waits until the popup is open. Returns false if it doesn't open.
bool Open(Child& child, const std::string& button, Popups popup);
// Taps the pet in the shop. This buys the pet's egg or, if the player owns the grown pet, calls it into the room.
void TapInShop(Child& child, UnicornTypes type);
// The first pet in the shop's order that can be bought and isn't owned; null if there is none.
const UnicornSpawnData* NextEggOnSale();

}  // namespace Hands
