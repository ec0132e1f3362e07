/*
 * Lets separate seats work as one wheel. Each seat reports to the wheel when a pet has sat down or
 * leaves, and the wheel checks after each arrival whether all seats are taken. If so, it starts
 * melody and clip and calls BeginTurn on the seats; the first departure ends both. A tap can add a
 * turn, or start one on a wheel that isn't full.
 */
#include "game/world/toys/ToyFerrisWheel.h"

#include "engine/scene/Maths.h"
#include "engine/system/Clock.h"
#include "game/core/sound/MusicController.h"
#include "game/core/sound/SoundController.h"
#include "game/pets/AnimalController.h"
#include "game/pets/BaseAnimalBehaviour.h"

// --- A gondola

void FerrisWheelSeatBase::OnCreate() {
    if (!ferrisWheel) ferrisWheel = GetInParents<ToyFerrisWheel>();
}

void FerrisWheelSeatBase::OnUpdate() {
    ToyBase::OnUpdate();
    if (!Rider()) return;
    SceneObject* rider = Rider()->Object();
    // A pet that is leaving grows back to its normal size. The scale changes by 1 per second, so
    // going from 1 to 0.6 takes 0.4 seconds.
    const float wanted = AnimalController::SceneScaleMultiplier() * (State() == ToyState::Removing ? 1 : riderScale);
    rider->SetLocalScale(Maths::MoveTowards(rider->LocalScale().x, wanted, Clock::DeltaTime()));
}

void FerrisWheelSeatBase::EndEquip() {
    collideableCol->SetOn(false);
    ToyBase::EndEquip();
    KeepRiderStill(toySnapPosition);
    // Must be set before the wheel is told, because IsFull asks each seat for this flag.
    hasAnimal = true;
    ferrisWheel->OnSeatTaken();
}

void FerrisWheelSeatBase::OnPointerClick(const PointerEvent& finger) {
    if (!hasAnimal) ferrisWheel->OnPointerClick(finger);
}

void FerrisWheelSeatBase::BeginTurn() {
    // Pets that boarded early have already used up part of their time. The reset puts them in step
    // with the last one.
    equipedTimer = 0;
    forceRemoveAllowed = false;
}

void FerrisWheelSeatBase::BeginRemove() {
    ToyBase::BeginRemove();
    Leave();
}

void FerrisWheelSeatBase::EndRemove() {
    Leave();
    ToyBase::EndRemove();
}

// Called from both BeginRemove and EndRemove, so it works whichever comes first. The exchange
// makes the second call do nothing, and the wheel hears of each departure once.
void FerrisWheelSeatBase::Leave() {
    if (!std::exchange(hasAnimal, false)) return;
    forceRemoveAllowed = true;
    collideableCol->SetOn(true);
    ferrisWheel->OnSeatFreed();
}

// --- The wheel

static MainGameMusic* MusicAroundTheWheel() {
    return MusicController::Instance() ? MusicController::Instance()->mainMusic.Get() : nullptr;
}

bool ToyFerrisWheel::IsFull() const {
    // all_of is true for an empty list, so without the first test a wheel without seats would
    // count as full.
    return !seats.empty() && std::ranges::all_of(seats, [](const auto& seat) { return seat->HasAnimal(); });
}

void ToyFerrisWheel::OnSeatTaken() {
    if (!IsFull()) return;
    // A random pitch would be out of tune with the beach's music, which is still heard softly.
    audioSource = SoundController::PlayLoopSoundCustomPitch(Sounds::ToyCarousel, {.x = Object()->Position().x});
    if (MainGameMusic* music = MusicAroundTheWheel()) music->DecreaseBeachMusicVolume(Object());
    animList->PlayAnimation(ToyAnimation::Active, false);
    for (const auto& seat : seats) seat->BeginTurn();
}

void ToyFerrisWheel::OnSeatFreed() {
    EndMelody();
    StopWheel();
}

void ToyFerrisWheel::QueueUpOneMoreRound() {
    // This class doesn't set the flag back to false, so later taps on the same wheel have no
    // effect.
    if (std::exchange(isQueued, true)) return;
    if (IsFull()) {
        const EntryRef turn = animList->AddToPlaySequence(animList->GetAnimation(ToyAnimation::Active), false);
        // Otherwise all pets would leave when the second turn begins.
        for (const auto& seat : seats) seat->Prolong(turn->Length());
    } else {
        animList->PlayAnimation(ToyAnimation::Active, false);
    }
    // The turns don't loop, so the idle clip is queued behind the last one in both cases.
    animList->AddToPlaySequence(animList->GetAnimation(ToyAnimation::Idle), true);
}

void ToyFerrisWheel::StopWheel() {
    SoundController::PlaySound(Sounds::StopFerrisWheel, {.x = Object()->Position().x});
    animList->PlayAnimation(ToyAnimation::Idle, true);
}

// Also runs when the wheel is disabled, so the loop and the lowered beach music don't outlast it.
void ToyFerrisWheel::EndMelody() {
    audioSource.Stop();
    if (MainGameMusic* music = MusicAroundTheWheel()) music->ResetBeachMusicVolume(Object());
}
