/*
 * Plays the animations, sounds and particles of the power-ups. The guitar's effects run from
 * `PlayEffects` until `StopEffects`, and both use the voice stored in between.
 */
#include "game/minigames/jumper/JumperPowerUps.h"

#include "engine/scene/Tween.h"
#include "engine/system/Log.h"
#include "game/core/sound/SoundController.h"

namespace Jumper {

static constexpr float AUDIO_FADE_OUT_TIME = 0.5f;

TrackClip PowerUpAnimations::GetAnimation(PowerUpAnimation name, int) {
    // The order must match `PowerUpAnimation`, whose value is the index. A negative value becomes
    // a huge `size_t` and so also ends in the warning.
    const std::string* clips[] = {&idle, &start, &active, &end};
    if (size_t(name) < std::size(clips)) return {*clips[size_t(name)], 0};
    Log::Warning("Animation " + std::to_string(int(name)) + " not found.");
    return {};
}

void JumperPowerUpTrampoline::PlayEffects() {
    SoundController::PlaySound(Sounds::TrampolineHit);
    animations->PlayAnimation(PowerUpAnimation::Start, false);
    // Idle comes last, so the trampoline returns to rest after each throw.
    for (PowerUpAnimation next : {PowerUpAnimation::Active, PowerUpAnimation::End, PowerUpAnimation::Idle})
        animations->AddToPlaySequence(animations->GetAnimation(next), next == PowerUpAnimation::Idle);
}

void JumperPowerUpGuitar::OnStart() {
    trail->Hide();
}

void JumperPowerUpGuitar::PlayEffects() {
    // Ends the endless floating and hides the sprite and its shadow before the flight.
    floatingFX->CancelFloating(true);
    trail->Show();
    rocketEngineAudioSource = SoundController::PlaySound(Sounds::JumperGuitar);
    particles->Play();
}

void JumperPowerUpGuitar::StopEffects(std::function<void()> callback) {
    particles->Stop();
    Tween::Scale(trail, 0, AUDIO_FADE_OUT_TIME, {.ease = Ease::InBack});
    // `callback` runs after the fade because it may destroy this object, which would stop the
    // sound at once.
    Tween::Value(this, 1.f, 0.f, AUDIO_FADE_OUT_TIME,
                 [this](float volume) { rocketEngineAudioSource.SetVolume(volume); }, {.then = std::move(callback)});
}

}  // namespace Jumper
