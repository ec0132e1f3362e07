// A sound from content/sounds: `Assets::Load<SoundClip>("Pop")`. Loading never delays a frame: short sounds are loaded
// together with their scene, long ones in the background when they are first played.
#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

#include "engine/system/Background.h"

struct SoundSamples {
    int channels = 1;  // 1, or 2 with interleaved samples: left, right, left, …
    int rate = 48000;
    std::vector<int16_t> values;
};

class SoundClip {
public:
    static constexpr std::string_view FOLDER = "sounds";
    static std::shared_ptr<SoundClip> FromFile(const std::string& path);

    SoundClip(std::string name, SoundSamples samples);

    // The clip's path in content/sounds, without the file extension.
    const std::string& Name() const { return name; }
    double Length() const { return length; }  // in seconds
    bool IsLong() const { return !file.empty() && length > 10; }

private:
    friend class Mixer;
    SoundClip() = default;

    // Starts loading if necessary. Returns false while the clip is being loaded.
    bool Prepare();

    std::string name, file;
    double length = 0;
    int channels = 1;
    Work<SoundSamples> reading;
    std::optional<SoundSamples> samples;  // freed when the mixer has copied them
    std::shared_ptr<void> inMixer;
};
