// The settings for playing a sound, and the handle to a sound that is playing.
#pragma once

#include <cstdint>
#include <optional>

enum class SoundGroup { Effects, Music };

struct PlaySettings {
    float volume = 1;  // may exceed 1
    float pitch = 1;   // changes the speed, too; limited to the range from 0.1 to 3
    bool loop = false;
    float delay = 0;  // seconds of real time before the sound starts
    float from = 0;   // start position within the clip, in seconds
    // The sound's x position in the world; empty: equally loud everywhere. A positioned sound has full volume up to a
    // distance of `near` units from the camera; from there the volume decreases linearly to 0 at `far`.
    std::optional<float> x{};
    float near = 1, far = 20;
    SoundGroup group = SoundGroup::Effects;
    bool acrossScenes = false;  // false: a loop or positioned sound ends when the scene changes
};

// A handle to one playing sound. It may still be used after the sound has ended.
class Voice {
public:
    // True from the call to `Play` until the last sample, also during its delay and while the game is paused.
    bool IsPlaying() const;
    explicit operator bool() const { return IsPlaying(); }
    float Time() const;  // the position within the clip in seconds; 0 if the sound has ended
    void Stop() const;

    // Changes to a playing sound take effect at the end of the frame.
    void SetVolume(float volume) const;
    void SetPitch(float pitch) const;
    void SetX(float x) const;

    bool operator==(const Voice&) const = default;

private:
    friend class Mixer;
    int64_t number = 0;
};
