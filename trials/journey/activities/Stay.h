// Functions that all activities need: waiting for the scene, taking a screenshot, touching objects, and leaving.
#pragma once

#include "trials/Ways.h"

namespace Activities {

// Waits until a scene with this controller is open, and returns the controller. Fails if that takes too long.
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
// Calls `playRound` until the win popup is open. `playRound` must call `Arrive`, since the scene may be loaded again
// between two rounds.
void PlayUntilWon(Child& child, const std::function<void()>& playRound);

}  // namespace Activities
