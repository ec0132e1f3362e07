// What the child's stay in any activity has in common: coming, the picture, reaching for things, and leaving.
#pragma once

#include "trials/Ways.h"

namespace Activities {

// What leads the activity, once the curtain is open. Fails in another scene.
template <class Leader>
Ref<Leader> Arrive(Child& child) {
    child.Until("the activity to begin", [] { return Scene::Find<Leader>() && Ways::IsOpen(); });
    return Scene::Find<Leader>();
}

void TakePicture(Child& child);
// By this button, until the scene has changed.
void Leave(Child& child, const std::string& button);

// Where a place of the world is on the screen.
Vector2 PixelOf(Vector3 place);
// A finger that aims at it meets it: it is not covered, nor scrolled out of its list.
bool IsInReach(const SceneObject& object);
// Puts the finger down on it, once it is in reach.
void Grab(Child& child, Ref<SceneObject> object);

// --- Games that can be lost

bool HasResult();
// Plays rounds until one is won; the win popup is open then. Each round must `Arrive`: beginning anew may load the
// scene again.
void PlayUntilWon(Child& child, const std::function<void()>& playRound);

}  // namespace Activities
