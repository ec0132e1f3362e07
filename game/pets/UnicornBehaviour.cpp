#include "game/core/save/PetNumbers.h"
#include "game/pets/BaseAnimalBehaviour.h"

void UnicornBehaviour::ForceInit() {
    Init({.type = InitAs, .lifeType = AnimalLifeTypes::Adult, .id = PetNumbers::Of(InitAs)});
}

void UnicornBehaviour::PlayDraggingAnimations() {
    PlayAnimation(Animations::Pickup, true);
}

void UnicornBehaviour::DancingStateStart() {
    if (isDancing) return;
    isDancing = true;
    SetKinematic(true);
    DanceOn();
}

// Plays one random dance after the other. The face track is emptied, since each dance clip moves the face itself.
void UnicornBehaviour::DanceOn() {
    if (!isDancing) return;
    animController->PlayAnimation(ZumbleAnimation::FaceEmpty, false, int(AnimationTrack::Face));
    animController->PlayAnimation(ZumbleAnimation::RandomDance, int(AnimationTrack::Body), [this] { DanceOn(); });
}

void UnicornBehaviour::DancingStateEnd() {
    isDancing = false;
    BaseAnimalBehaviour::DancingStateEnd();
}

void PegasiBehaviour::DancingStateStart() {
    UnicornBehaviour::DancingStateStart();
    animController->PlayAnimation(ZumbleAnimation::WingDown, true, int(AnimationTrack::Wings));
}
