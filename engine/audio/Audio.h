// Everything that is heard. Plays clips, keeps the levels, and does no more than it is told: random pitch, fades and
// who lowers whose music are the game's affair.
//
// 64 voices sound together; when all are taken, the oldest effect gives way, never a loop or music. What starts in one
// frame starts on the same sample. Sound follows real time. Without speakers the same mixer renders into memory, each
// frame its share. While nobody listens at all, nothing is read or mixed, and voices only last as long as they would.
#pragma once

#include <memory>
#include <span>

#include "engine/audio/SoundClip.h"
#include "engine/audio/Voice.h"

class Audio {
public:
    // A clip that is none, or no free voice, gives a play that is over. Loops and placed sounds end with the scene in
    // which they began; what shall belong to an object is an AudioSource.
    static Voice Play(const std::shared_ptr<SoundClip>& clip, const PlaySettings& settings = {});

    // In decibels: 0 unchanged, -6 half, -80 and below silent. What is silent runs on.
    static void SetLevel(SoundGroup group, float decibels);
    static float Level(SoundGroup group);
    // Over all groups, from 0 to 1.
    static void SetListenerVolume(float volume);
    static float ListenerVolume();

    // --- For whoever runs the frames
    static void Update();
    // From now on out of the machine's speakers, if it has any. `--set recording=run.ogg` keeps what was heard instead.
    static void UseSpeakers();
    // While the application is paused, all voices halt.
    static void SetPaused(bool paused);
    // From now on somebody asks what was heard.
    static void Listen();
    static bool IsListenedTo();
    // The frame's samples, left, right, left, …; none with speakers.
    static std::span<const float> Heard();
    static constexpr int RATE = 48000;
};
