// Plays sound clips and mixes them. Random pitch, fades, and lowering the music under other sounds are done by the
// game.
//
// Up to 64 voices play at the same time. When all are in use, a new sound replaces the oldest effect, but never a loop
// or music. Sounds that are started in the same frame start with the same sample.
//
// Sound follows real time. Without an audio device, each frame's part is mixed into memory. If nobody asks for these
// samples, nothing is loaded or mixed, but voices still end at the right time.
#pragma once

#include <memory>
#include <span>

#include "engine/audio/SoundClip.h"
#include "engine/audio/Voice.h"

class Audio {
public:
    // If the clip is null or no voice is free, returns a voice that has already ended. Loops and positioned sounds end
    // when the scene changes. For a sound that belongs to an object, use `AudioSource`.
    static Voice Play(const std::shared_ptr<SoundClip>& clip, const PlaySettings& settings = {});

    // In decibels: 0 is unchanged, -6 half as loud, -80 silent. Silent sounds continue to play.
    static void SetLevel(SoundGroup group, float decibels);
    static float Level(SoundGroup group);
    // The volume of all groups together, from 0 to 1.
    static void SetListenerVolume(float volume);
    static float ListenerVolume();

    // --- For the frame loop
    static void Update();
    // Plays through the audio device from now on, if there is one. With `--set recording=run.ogg` the sound is written
    // to a file instead.
    static void UseSpeakers();
    // While the game is paused, so are all voices.
    static void SetPaused(bool paused);
    // From now on, mixes into memory for `Heard`.
    static void Listen();
    static bool IsListenedTo();
    // The samples of the current frame: left, right, left, … Empty if an audio device is used.
    static std::span<const float> Heard();
    static constexpr int RATE = 48000;
};
