// One play of a clip, and how it is asked for.
#pragma once

#include <cstdint>
#include <optional>

enum class SoundGroup { Effects, Music };

struct PlaySettings {
    float volume = 1;  // may exceed 1
    float pitch = 1;   // also the speed; held between 0.1 and 3
    bool loop = false;
    float delay = 0;  // seconds of real time until it begins
    float from = 0;   // seconds within the clip
    // Where in the world, along x; none: everywhere equally loud. Up to `near` units from the camera it has its full
    // volume, which falls evenly to nothing at `far`.
    std::optional<float> x{};
    float near = 1, far = 20;
    SoundGroup group = SoundGroup::Effects;
    bool acrossScenes = false;  // else loops and placed sounds end with the scene in which they began
};

// Names this one play for ever: when it is over, its voice may sound for others, and this handle harms nobody.
class Voice {
public:
    // From the call that started it until the last sample, also while it waits to begin or the game is paused.
    bool IsPlaying() const;
    explicit operator bool() const { return IsPlaying(); }
    void Stop() const;

    // Heard with the end of the frame.
    void SetVolume(float volume) const;
    void SetPitch(float pitch) const;
    void SetX(float x) const;

    bool operator==(const Voice&) const = default;

private:
    friend class Mixer;
    int64_t number = 0;
};
