// Where the mixer's sound goes: out of the speakers, or into memory when nobody listens or there are none.
#pragma once

#include <memory>
#include <vector>

class AudioDevice {
public:
    explicit AudioDevice(bool speakers);
    ~AudioDevice();
    AudioDevice(const AudioDevice&) = delete;

    bool IsInMemory() const { return inMemory; }
    // Into memory only: as many moments as there is room for, in stereo.
    void Render(std::vector<float>& samples);
    void SetPaused(bool paused);

private:
    struct Parts;
    std::unique_ptr<Parts> parts;
    bool inMemory = false;
};
