// How the child gets hold of things in a room. Pets walk before them and the camera has plans of its own, so any of
// this may come to nothing: who calls it looks again afterwards, and tries anew.
#pragma once

#include "game/core/popups/Popups.h"
#include "game/economy/UnicornSpawnData.h"
#include "game/pets/BaseAnimalBehaviour.h"
#include "trials/Child.h"

namespace Hands {

// How far to the side of the middle of the screen it is.
float WayTo(const SceneObject& thing);
bool IsOnScreen(const SceneObject& thing);

// Of the things of this class that are wanted, the one nearest to the middle of the screen; none if there is none.
template <class T>
T* Nearest(const std::function<bool(T&)>& isWanted = [](T&) { return true; }) {
    T* nearest = nullptr;
    for (T* thing : Scene::FindAll<T>())
        if (isWanted(*thing) && (!nearest || WayTo(*thing->Object()) < WayTo(*nearest->Object()))) nearest = thing;
    return nearest;
}

// Scrolls there, unless it is in plain view.
bool GoTo(Child& child, Ref<SceneObject> thing);
// Goes there, and taps it where nothing lies before it.
void TapOn(Child& child, Ref<SceneObject> thing);
// Pulls an item of the interface to somebody.
void Offer(Child& child, Ref<SceneObject> item, Ref<SceneObject> eater);
// Drops a pet on the place: one that is near, or else one that is called. None if it got hold of nobody.
Ref<BaseAnimalBehaviour> CarryAPet(Child& child, Ref<SceneObject> place);
// Lifts it from where it sits, and puts it on the floor.
void PutDown(Child& child, Ref<BaseAnimalBehaviour> pet);

// Taps an egg or a newborn that waits for it, or brings a hungry one its milk. False, at once, if none wants anything.
bool TendTheYoung(Child& child);
// After a prize of the battle the pets dance in a line and hold the camera, until the one is touched at which the hand
// points.
void TapFirstDancer(Child& child);

// Taps the button, and waits until the popup has grown. False if it has not come.
bool Open(Child& child, const std::string& button, Popups popup);
// Buys its egg, or calls it if it is grown.
void TapInShop(Child& child, UnicornTypes type);
// The first in the shop's order that can be bought and is not owned; none if there is none.
const UnicornSpawnData* NextEggOnSale();

}  // namespace Hands
