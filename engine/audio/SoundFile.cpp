/*
 * Reads and writes sound files through libsndfile. `FactsOfSound` first tries to parse the bytes
 * of an Ogg file itself and opens the file with libsndfile only if that gives nothing, as for a
 * WAV file. Reading throws a `ContentError` if the file can't be opened, whereas a recording that
 * can't be opened logs an error and ignores its samples.
 */
#include "engine/audio/SoundFile.h"

#include <algorithm>
#include <cmath>
#include <fstream>
#include <numeric>
#include <optional>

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
    // Fewer frames may be read than the header promises; the rest would be silence at the end.
    samples.values.resize(size_t(read) * info.channels);
    return samples;
}

// Reads channels, sample rate and length from the first and the last page of an Ogg file. Opening the file with
// libsndfile would also initialise the decoder, which is too slow for hundreds of sounds that may never be played.
// Returns nothing for files with an unusual structure.
static std::optional<SoundFacts> FactsOfOgg(const std::string& name) {
    constexpr size_t SIGN = 28, CHANNELS = 39, RATE = 40, FLAGS = 5, COUNT = 6, LONGEST_PAGE = 65307;
    constexpr char IS_LAST_PAGE = 4;
    std::ifstream file(name, std::ios::binary | std::ios::ate);
    const std::streamoff size = file.tellg();
    if (size < std::streamoff(RATE + 4)) return {};
    std::string head(RATE + 4, 0), tail(std::min(size_t(size), LONGEST_PAGE), 0);
    file.seekg(0).read(head.data(), std::ssize(head));
    file.seekg(size - std::ssize(tail)).read(tail.data(), std::ssize(tail));
    // Starts the search early enough that the 8 bytes of the count still lie within the tail. The
    // size check above keeps this subtraction from wrapping around: it gives at least 44 - 6 - 8 =
    // 30.
    const size_t last = tail.rfind(std::string_view("OggS\0", 5), tail.size() - COUNT - 8);
    if (!file || head.substr(SIGN, 7) != "\1vorbis" || last == tail.npos || !(tail[last + FLAGS] & IS_LAST_PAGE))
        return {};

    // The lowest byte is stored first, so this adds up from the last byte: 128, 187, 0, 0 give 187
    // * 256 + 128 = 48000. Taking each as `uint8_t` keeps bytes above 127 from counting as
    // negative.
    const auto number = [](std::string_view bytes) {
        return std::accumulate(bytes.rbegin(), bytes.rend(), 0.0,
                               [](double sum, uint8_t byte) { return sum * 256 + byte; });
    };
    const double rate = number(head.substr(RATE, 4));
    if (rate == 0 || head[CHANNELS] < 1 || head[CHANNELS] > 2) return {};
    return SoundFacts{head[CHANNELS], number(tail.substr(last + COUNT, 8)) / rate};
}

SoundFacts FactsOfSound(const std::string& name) {
    if (const auto facts = FactsOfOgg(name)) return *facts;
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
    // Without clipping, samples outside -1 to 1 could wrap around when they are converted to
    // integers.
    sf_command(opened, SFC_SET_CLIPPING, nullptr, SF_TRUE);
    file.reset(opened, sf_close);
}

void SoundRecording::Add(std::span<const float> samples) {
    // `sf_write_float` counts single values, not frames, so `samples` has to hold whole pairs of
    // left and right.
    if (file) sf_write_float(static_cast<SNDFILE*>(file.get()), samples.data(), sf_count_t(samples.size()));
}
