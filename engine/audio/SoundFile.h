// Sound files on disk, in every format that libsndfile knows.
#pragma once

#include <memory>
#include <span>
#include <string>

#include "engine/audio/SoundClip.h"

// Throws ContentError where there is none, or a damaged one.
SoundSamples ReadSound(const std::string& file);
struct SoundFacts {
    int channels = 1;
    double length = 0;  // in seconds
};
SoundFacts FactsOfSound(const std::string& file);

// Takes down what is heard, in stereo. The ending of its name says in which format: wav, ogg or flac.
class SoundRecording {
public:
    SoundRecording(const std::string& file, int rate);
    void Add(std::span<const float> samples);

private:
    std::shared_ptr<void> file;
};
