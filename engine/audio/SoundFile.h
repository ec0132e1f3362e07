// Reads and writes sound files in all formats that libsndfile supports.
#pragma once

#include <memory>
#include <span>
#include <string>

#include "engine/audio/SoundClip.h"

// Throws a `ContentError` if the file is missing or damaged.
SoundSamples ReadSound(const std::string& file);
struct SoundFacts {
    int channels = 1;
    double length = 0;  // in seconds
};
SoundFacts FactsOfSound(const std::string& file);

// Records the game's sound to a stereo file. The file's extension decides the format: wav, ogg or flac.
class SoundRecording {
public:
    SoundRecording(const std::string& file, int rate);
    void Add(std::span<const float> samples);

private:
    std::shared_ptr<void> file;
};
