/*
 * Turns touches on keys into queued hops, and plays a key's note when the pet lands on it rather
 * than when it is touched. While the piano is in use, drums loop and the room's music is lowered;
 * StopToyAnimation undoes both.
 */
#include "game/world/toys/ToyPiano.h"

#include "game/core/sound/MusicController.h"
#include "game/core/sound/SoundController.h"
#include "game/world/ParticlesDatabase.h"

// The room's music is only quieter where the piano is heard.
static constexpr float MUSIC_VOLUME_CHANGE = -0.8f, HEARING_DISTANCE = PlaySettings().far;

void InstrumentNote::Play() {
    ParticlesDatabase::PlayParticlesAt(ParticlesType::Poof, Object()->ToWorld({0, 0, -0.5f}), Object());
    SoundController::PlaySound(clipNote, {.x = Object()->Position().x});
    // A key can be hit again while it is lit. Without this, a second hit after 0.6 of 1 second
    // would go dark 0.4 seconds later, when the first Shine hides the key.
    StopSequences();
    Start(Shine());
}

Sequence InstrumentNote::Shine() {
    keySprite->Show();
    co_await double(playTime);
    keySprite->Hide();
}

void ToyPiano::BeginToyAnimation() {
    const float x = Object()->Position().x;
    // A random pitch would be out of tune with the keys.
    accompaniment = SoundController::PlayLoopSoundCustomPitch(Sounds::PianoDrums, {.pitch = 1, .x = x});
    MusicController::ChangeMusicVolume(Object(), MUSIC_VOLUME_CHANGE, x, HEARING_DISTANCE);
    animList->PlayAnimation(ToyAnimation::Active, true);
}

void ToyPiano::StopToyAnimation() {
    accompaniment.Stop();
    MusicController::ResetMusicVolume(Object());
    animList->PlayAnimation(ToyAnimation::Idle, true);
}

void ToyPiano::OnTouch(const TouchRef& touch) {
    ToyBase::OnTouch(touch);
    if (!TakesHop(maxCountOfInputs)) return;
    // Comes before the search for a key, so a touch beside the keys also restarts the pet's time.
    // Touches refused by TakesHop don't.
    equipedTimer = 0;
    const auto key =
        std::ranges::find_if(notes, [&](const auto& note) { return note->myCollider->Contains(touch->pos); });
    if (key != notes.end() && !touch->HasEnded()) QueueHop((*key)->snapPoint);
}

// The key is found by the identity of its snap point, so two keys must not share one: only the
// first would play.
void ToyPiano::OnLanded(SceneObject& place) {
    for (const auto& note : notes)
        if (note->snapPoint == &place) return note->Play();
}
