/*
 * Feeds the hop queue of HoppingToy with random drums, some when the ride begins and one for each
 * accepted touch. OnLanded answers each landing with a sound and the clip of that drum.
 */
#include "game/world/toys/ToyDrums.h"

#include "engine/system/Random.h"
#include "game/pets/BaseAnimalBehaviour.h"

void ToyDrums::EndEquip() {
    HoppingToy::EndEquip();
    // `ToyBase` has switched the touch shape off, but the drums need it to receive touches.
    if (hoverFeedback) hoverFeedback->Shape()->SetOn(true);
    Rider()->sphereCollider->SetOn(false);
}

void ToyDrums::BeginToyAnimation() {
    for (int left = Random::Shared().Int(minJumps, maxJumps); left > 0; left--) QueueAnyDrum();
}

void ToyDrums::OnTouch(const TouchRef& touch) {
    ToyBase::OnTouch(touch);
    if (TakesHop(maxJumps)) QueueAnyDrum();
}

void ToyDrums::QueueAnyDrum() {
    // The upper bound is exclusive, so four drums give an index from 0 to 3.
    if (!drumPositions.empty()) QueueHop(drumPositions[Random::Shared().Int(0, int(drumPositions.size()))]);
}

void ToyDrums::OnLanded(SceneObject& place) {
    SoundController::PlaySound(drumSounds, {.x = Object()->Position().x});
    if (animator) animator->Play(place.Name());
}
