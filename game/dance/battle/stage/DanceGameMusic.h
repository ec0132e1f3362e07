// The battle's music consists of several tracks of equal length. They start together and never stop, so they stay in
// sync. For the finale of a level, some tracks are muted and others unmuted.
#pragma once

#include "engine/audio/AudioSource.h"
#include "game/core/flow/Singleton.h"

namespace DancingMinigameV2 {

class Soundtrack : public Component {
public:
    std::shared_ptr<SoundClip> audioClip;
    Needed<AudioSource> audioSource;
    bool playOnStart = true, muteOnStart = false;
    bool muteOnEpicMomentStart = false, unmuteOnEpicMomentStart = false;
    bool muteOnEpicMomentOver = false, unmuteOnEpicMomentOver = false;
    bool unmuteOnEpicMomentAfterTime = false;
    float epicMomentUnmuteAfterTime = 0;
    bool useFadeIn = true, useFadeOut = true;
    float fadeTime = 0.8f;
    AUTHORED(Component, audioClip, audioSource, playOnStart, muteOnStart, muteOnEpicMomentStart,
             unmuteOnEpicMomentStart, muteOnEpicMomentOver, unmuteOnEpicMomentOver, unmuteOnEpicMomentAfterTime,
             epicMomentUnmuteAfterTime, useFadeIn, useFadeOut, fadeTime)

    void EpicMoment(bool started);

protected:
    void OnCreate() override;
    void OnStart() override;

private:
    void StartAudio();
    void SetMuted(bool muted);
    void SetVolume(float volume, bool fades);

    bool musicAllowed = true, musicMuted = false;
    int fade = -1;
    SequenceHandle lateUnmute;
};

struct SoundEffect {
    std::shared_ptr<SoundClip> soundEffect;
    Needed<AudioSource> audioSource;
    bool playOnEpicMomentStart = false, playOnEpicMomentEnd = false;
    RECORD(soundEffect, audioSource, playOnEpicMomentStart, playOnEpicMomentEnd)
};

class DanceGameMusic : public Singleton<DanceGameMusic> {
public:
    std::vector<Ref<Soundtrack>> soundtracks;
    std::vector<SoundEffect> soundEffects;
    AUTHORED(Singleton, soundtracks, soundEffects)

    // Must be called when the epic moment starts or ends. Does nothing in a scene without `DanceGameMusic`.
    static void EpicMoment(bool started);
};

}  // namespace DancingMinigameV2
