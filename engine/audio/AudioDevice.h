// The OpenAL device that the mixer plays on: the speakers, or memory if there are none.
#pragma once

#include <memory>
#include <vector>

class AudioDevice {
public:
    explicit AudioDevice(bool speakers);
    ~AudioDevice();
    AudioDevice(const AudioDevice&) = delete;

    bool IsInMemory() const { return inMemory; }
    // Fills `samples` with the next part of the sound, in stereo. Only works if `IsInMemory()` is true.
    void Render(std::vector<float>& samples);
    void SetPaused(bool paused);

private:
    struct Parts;
    std::unique_ptr<Parts> parts;
    bool inMemory = false;
};
