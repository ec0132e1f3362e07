// Functions for all activities: waiting for the scene, taking the screenshot, touching objects, and leaving.
#pragma once

#include "trials/Ways.h"

namespace Activities {

// Waits until the activity's scene is open, and returns its controller. Fails if another scene is open.
template <class Leader>
Ref<Leader> Arrive(Child& child) {
    child.Until("the activity to begin", [] { return Scene::Find<Leader>() && Ways::IsOpen(); });
    return Scene::Find<Leader>();
}

void TakePicture(Child& child);
// Taps this button and waits until the scene has changed.
void Leave(Child& child, const std::string& button);

// Converts a position in the world to a pixel.
Vector2 PixelOf(Vector3 place);
// Whether a touch at its centre reaches the object: it is neither covered nor scrolled out of view.
bool IsInReach(const SceneObject& object);
// Puts a finger down on the object when it is in reach.
void Grab(Child& child, Ref<SceneObject> object);

// --- Games that can be lost

bool HasResult();
// Plays rounds until one is won; the win popup is then open. Each round must call `Arrive`, since a restart may load
// the scene again.
void PlayUntilWon(Child& child, const std::function<void()>& playRound);

}  // namespace Activities
