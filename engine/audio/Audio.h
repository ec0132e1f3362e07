// Plays sound clips and mixes them. Random pitch, fades, and lowering the music under other sounds are done by the
// game.
//
// Up to 64 voices play at the same time. When all are in use, a new sound replaces the oldest effect, but never a loop
// or music. Sounds that are started in the same frame play exactly in sync.
//
// Sound follows real time, not game time. Without an audio device, the sound of each frame is mixed into memory if
// `Listen` was called. Without that call, nothing is loaded or mixed, but voices still end at the right time.
#pragma once

#include <memory>
#include <span>

#include "engine/audio/SoundClip.h"
#include "engine/audio/Voice.h"

class Audio {
public:
    // If the clip is null or no voice is free, returns a voice that has already ended. Loops and positioned sounds end
    // when the scene changes, unless `acrossScenes` is set. For a sound that belongs to an object, use `AudioSource`.
    static Voice Play(const std::shared_ptr<SoundClip>& clip, const PlaySettings& settings = {});

    // The volume of a group in decibels: 0 is unchanged, -6 half as loud, -80 silent. Silent sounds continue to play.
    static void SetLevel(SoundGroup group, float decibels);
    static float Level(SoundGroup group);
    // A volume factor for all sounds, from 0 to 1.
    static void SetListenerVolume(float volume);
    static float ListenerVolume();

    // --- For the frame loop
    static void Update();
    // Plays through the audio device from now on, if there is one. With `--set recording=run.ogg` the sound is written
    // to a file instead.
    static void UseSpeakers();
    // Pauses or resumes all voices, together with the game.
    static void SetPaused(bool paused);
    // From now on, mixes the sound into memory if there is no audio device. `Heard` returns the result.
    static void Listen();
    static bool IsListenedTo();
    // The sound of the current frame as samples: left, right, left, … Empty if an audio device is used.
    static std::span<const float> Heard();
    static constexpr int RATE = 48000;
};
