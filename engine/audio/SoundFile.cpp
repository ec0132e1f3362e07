#include "engine/audio/SoundFile.h"

#include <algorithm>
#include <cmath>

#include <sndfile.h>

#include "engine/system/Fields.h"
#include "engine/system/Log.h"

using File = std::unique_ptr<SNDFILE, int (*)(SNDFILE*)>;

static File OpenToRead(const std::string& name, SF_INFO& info) {
    File file(sf_open(name.c_str(), SFM_READ, &info), sf_close);
    if (!file) throw ContentError(name + ": " + sf_strerror(nullptr));
    if (info.channels > 2) throw ContentError(name + ": a sound has one or two channels");
    return file;
}

SoundSamples ReadSound(const std::string& name) {
    SF_INFO info{};
    const File file = OpenToRead(name, info);
    SoundSamples samples{info.channels, info.samplerate, std::vector<int16_t>(size_t(info.frames) * info.channels)};
    const sf_count_t read = sf_readf_short(file.get(), samples.values.data(), info.frames);
    samples.values.resize(size_t(read) * info.channels);
    return samples;
}

SoundFacts FactsOfSound(const std::string& name) {
    SF_INFO info{};
    OpenToRead(name, info);
    return {info.channels, double(info.frames) / info.samplerate};
}

SoundRecording::SoundRecording(const std::string& name, int rate) {
    SF_INFO info{};
    info.samplerate = rate;
    info.channels = 2;
    info.format = name.ends_with(".ogg")    ? SF_FORMAT_OGG | SF_FORMAT_VORBIS
                  : name.ends_with(".flac") ? SF_FORMAT_FLAC | SF_FORMAT_PCM_16
                                            : SF_FORMAT_WAV | SF_FORMAT_PCM_16;
    SNDFILE* opened = sf_open(name.c_str(), SFM_WRITE, &info);
    if (!opened) {
        Log::Error(name + ": " + sf_strerror(nullptr));
        return;
    }
    sf_command(opened, SFC_SET_CLIPPING, nullptr, SF_TRUE);
    file.reset(opened, sf_close);
}

void SoundRecording::Add(std::span<const float> samples) {
    if (file) sf_write_float(static_cast<SNDFILE*>(file.get()), samples.data(), sf_count_t(samples.size()));
}
