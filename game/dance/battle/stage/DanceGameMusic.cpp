/*
 * Fades music tracks in and out as the epic moment starts and ends, and plays the sound effects
 * chosen for it. The static `EpicMoment` hands the event to each track, whose flags lead to
 * `SetMuted` and from there to a fade in `SetVolume`. Muting only changes the volume; the clip
 * keeps running.
 */
#include "game/dance/battle/stage/DanceGameMusic.h"

#include "engine/scene/Tween.h"
#include "engine/system/Log.h"
#include "game/core/save/PlayerDataManager.h"

namespace DancingMinigameV2 {

void Soundtrack::OnCreate() {
    musicAllowed = PlayerDataManager::IsMusicOn();
}

void Soundtrack::OnStart() {
    if (!musicAllowed) return Log::Info("Music turned off");
    if (playOnStart) StartAudio();
    if (muteOnStart) SetMuted(true);
}

void Soundtrack::StartAudio() {
    audioSource->clip = audioClip;
    audioSource->Play();
    // A track with `muteOnStart` is not raised to full volume here, because `OnStart` fades it to
    // 0 right afterwards.
    if (!muteOnStart) SetVolume(1, useFadeIn);
}

void Soundtrack::EpicMoment(bool started) {
    if (!musicAllowed) return Log::Info("Music turned off");
    // A delayed unmute from an earlier start must not undo the state that is set below.
    lateUnmute.Stop();
    if (started ? unmuteOnEpicMomentStart : unmuteOnEpicMomentOver) SetMuted(false);
    // Comes after the unmuting, so a track with both flags ends up muted.
    if (started ? muteOnEpicMomentStart : muteOnEpicMomentOver) SetMuted(true);
    if (started && unmuteOnEpicMomentAfterTime)
        lateUnmute = CallLater(epicMomentUnmuteAfterTime, [this] { SetMuted(false); });
}

void Soundtrack::SetMuted(bool muted) {
    if (std::exchange(musicMuted, muted) != muted) return SetVolume(muted ? 0 : 1, muted ? useFadeOut : useFadeIn);
    Log::Info((muted ? "Audio already muted: " : "Audio already unmuted: ") + (audioClip ? audioClip->Name() : ""));
}

void Soundtrack::SetVolume(float volume, bool fades) {
    // Two fades would compete for the same volume. The new one goes on from the current value, for
    // example from 0.4 back to 1.
    Tween::Cancel(fade);
    fade = Tween::Value(this, audioSource->volume, volume, fades ? fadeTime : 0,
                        [this](float now) { audioSource->volume = now; });
}

void DanceGameMusic::EpicMoment(bool started) {
    if (!Instance()) return;
    for (const auto& layer : Instance()->soundtracks) layer->EpicMoment(started);
    for (const SoundEffect& effect : Instance()->soundEffects) {
        if (!(started ? effect.playOnEpicMomentStart : effect.playOnEpicMomentEnd)) continue;
        effect.audioSource->clip = effect.soundEffect;
        effect.audioSource->Play();
    }
}

}  // namespace DancingMinigameV2
