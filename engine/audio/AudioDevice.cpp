#define AL_ALEXT_PROTOTYPES
#include "engine/audio/AudioDevice.h"

#include <cstdlib>

#include <AL/al.h>
#include <AL/alc.h>
#include <AL/alext.h>

#include "engine/audio/Audio.h"
#include "engine/scene/Assets.h"
#include "engine/system/Log.h"

struct AudioDevice::Parts {
    ALCdevice* device = nullptr;
    ALCcontext* context = nullptr;
};

AudioDevice::AudioDevice(bool speakers) : parts(std::make_unique<Parts>()) {
    // Lets the sound server move the game's sound to the speakers when headphones are unplugged. OpenAL forbids it
    // unless its configuration says otherwise. Keep a configuration that the player has chosen.
    setenv("ALSOFT_CONF", (Assets::Folder() + "/data/OpenAL.conf").c_str(), 0);
    if (speakers) parts->device = alcOpenDevice(nullptr);
    if (speakers && !parts->device) Log::Info("There is no audio device: the game continues without sound");
    inMemory = !parts->device;
    // Switch off OpenAL's drivers; otherwise it would search for audio hardware, which takes time.
    if (inMemory) setenv("ALSOFT_DRIVERS", "null", 0);
    if (inMemory) parts->device = alcLoopbackOpenDeviceSOFT(nullptr);

    // Switch off virtual surround sound for headphones: a 2D game doesn't need it.
    std::vector<ALCint> attributes{ALC_FREQUENCY, Audio::RATE, ALC_HRTF_SOFT, ALC_FALSE};
    if (inMemory)
        attributes.insert(attributes.end(), {ALC_FORMAT_CHANNELS_SOFT, ALC_STEREO_SOFT, ALC_FORMAT_TYPE_SOFT,
                                             ALC_FLOAT_SOFT, ALC_OUTPUT_LIMITER_SOFT, ALC_TRUE});
    attributes.push_back(0);
    parts->context = alcCreateContext(parts->device, attributes.data());
    alcMakeContextCurrent(parts->context);
}

AudioDevice::~AudioDevice() {
    alcMakeContextCurrent(nullptr);
    alcDestroyContext(parts->context);
    alcCloseDevice(parts->device);
}

void AudioDevice::Render(std::vector<float>& samples) {
    alcRenderSamplesSOFT(parts->device, samples.data(), ALCsizei(samples.size() / 2));
}

void AudioDevice::SetPaused(bool paused) {
    if (inMemory) return;
    if (paused)
        alcDevicePauseSOFT(parts->device);
    else
        alcDeviceResumeSOFT(parts->device);
}
