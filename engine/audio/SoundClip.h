// A sound from content/sounds, read whole: `Assets::Load<SoundClip>("Pop")`. Reading never holds up the game: short
// ones are read while their scene is built, long ones when they are first played, which then begins a moment later.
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
    bool IsLong() const { return !file.empty() && length > 10; }

private:
    friend class Mixer;
    SoundClip() = default;

    // False while it is still being read.
    bool Prepare();

    std::string name, file;
    double length = 0;
    int channels = 1;
    Work<SoundSamples> reading;
    std::optional<SoundSamples> samples;  // until the mixer has taken them
    std::shared_ptr<void> inMixer;
};
