/*
 * Chooses pet clips for the salon states and plays them on separate tracks for body, face and
 * wings. `Initialize` must run first, because until then `isPegasi` is false and the wing clips
 * are skipped.
 */
#include "game/styling/salon/SalonAnimator.h"

#include "engine/system/Random.h"
#include "game/pets/AnimalData.h"

void SalonPetMoves::Initialize(UnicornTypes type) {
    isPegasi = AnimalData::GetUnicornCategoryFromUnicornType(type) == UnicornCategory::Flying;
    animations->TryPlayCustomAnimation(type);
    animations->InitParticles(type);
}

void SalonPetMoves::LoopWings(ZumbleAnimation clip) {
    if (isPegasi) Loop(clip, AnimationTrack::Wings);
}

void SalonPetMoves::Idle() {
    animations->PlayAnimation(Animations::Idle, true);
    // Each call draws the face again, so a pet that keeps idling changes its expression now and
    // then.
    Loop(Random::Shared().Chance(0.5f) ? ZumbleAnimation::FaceNeutral : ZumbleAnimation::FaceEmpty,
         AnimationTrack::Face);
}

void SalonPetMoves::ShowOff(std::function<void()> then) {
    animations->SetEmptyAnimation(int(AnimationTrack::Face), 0);
    // Settles the random choice once, so that the name checked below belongs to the clip that is
    // played.
    const std::string clip = animations->GetAnimation(ZumbleAnimation::RandomReactToHairColor).name;
    // Clips with "test" in their name also animate the wings, so clear the track that normally does this.
    if (isPegasi && clip.find("test") != std::string::npos)
        animations->SetEmptyAnimation(int(AnimationTrack::Wings), 0);
    animations->PlayAnimationCallback(clip, std::move(then), int(AnimationTrack::Body));
}

void SalonPetMoves::StandUnderWater() {
    Loop(ZumbleAnimation::HairColorRemoveLoop, AnimationTrack::Body);
    LoopWings(ZumbleAnimation::WingDown);
}

void SalonPetMoves::ShakeOffWater(std::function<void()> then) {
    animations->PlayAnimation(ZumbleAnimation::HairColorRemoveComplete, int(AnimationTrack::Body), std::move(then));
    LoopWings(ZumbleAnimation::WingDown);
}
