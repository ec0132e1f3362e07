// A sound from content/sounds, read whole: `Assets::Load<SoundClip>("Pop")`. It is decoded beside the game while its
// scene is built; whoever plays it before that is done waits for it.
#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

#include "engine/system/Background.h"

struct SoundSamples {
    int channels = 1;  // or 2: left, right, left, …
    int rate = 48000;
    std::vector<int16_t> values;
};

class SoundClip {
public:
    static constexpr std::string_view FOLDER = "sounds";
    static std::shared_ptr<SoundClip> FromFile(const std::string& path);

    SoundClip(std::string name, SoundSamples samples);

    // Its path in content/sounds, which is also what identifies it.
    const std::string& Name() const { return name; }
    double Length() const { return length; }  // in seconds

private:
    friend class Mixer;
    SoundClip() = default;

    std::string name;
    double length = 0;
    int channels = 1;
    Work<SoundSamples> samples;     // until the mixer has taken them
    std::shared_ptr<void> inMixer;  // as the mixer keeps it
};
