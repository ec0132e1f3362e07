#include "game/core/save/PetNumbers.h"
#include "game/pets/BaseAnimalBehaviour.h"
#include "game/pets/Surroundings.h"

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
    // The audio device reports the song's position in steps, so it can be up to 38 ms late. A dance that began exactly
    // on the beat could therefore seem to begin just before it, and would skip its first half second.
    constexpr float AFTER_BEAT = 0.04f;
    animController->PlayAnimation(ZumbleAnimation::FaceEmpty, false, int(AnimationTrack::Face));
    const float seconds = animController->DanceToTheBeat(ZumbleAnimation::RandomDance, false, Surroundings::SongTime());
    nextDance = CallLater(seconds + AFTER_BEAT, [this] { DanceOn(); });
}

void UnicornBehaviour::DancingStateEnd() {
    isDancing = false;
    nextDance.Stop();
    BaseAnimalBehaviour::DancingStateEnd();
}

void PegasiBehaviour::DancingStateStart() {
    UnicornBehaviour::DancingStateStart();
    animController->PlayAnimation(ZumbleAnimation::WingDown, true, int(AnimationTrack::Wings));
}
