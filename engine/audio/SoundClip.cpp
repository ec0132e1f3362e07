/*
 * Makes clips from samples in memory or from a file, of which the length and channels are read at
 * once. `Prepare` starts a background read and later collects its result, so it has to be called
 * again until it returns true.
 */
#include "engine/audio/SoundClip.h"

#include "engine/audio/Audio.h"
#include "engine/audio/SoundFile.h"
#include "engine/scene/Assets.h"
#include "engine/system/Log.h"

std::shared_ptr<SoundClip> SoundClip::FromFile(const std::string& path) {
    const std::string file = path + (Assets::Exists(path + ".wav") ? ".wav" : ".ogg");
    if (!Assets::Exists(file)) throw ContentError(file + ": there is no such file");
    std::shared_ptr<SoundClip> clip(new SoundClip);
    // The `+ 1` skips the slash: "sounds/Pop" becomes "Pop".
    clip->name = path.substr(FOLDER.size() + 1);
    clip->file = Assets::Folder() + "/" + file;
    const SoundFacts facts = FactsOfSound(clip->file);
    clip->length = facts.length;
    clip->channels = facts.channels;
    if (!clip->IsLong() && Audio::IsListenedTo()) clip->Prepare();
    return clip;
}

SoundClip::SoundClip(std::string name, SoundSamples given)
    : name(std::move(name)),
      length(double(given.values.size()) / given.channels / given.rate),
      channels(given.channels),
      samples(std::move(given)) {}

bool SoundClip::Prepare() {
    if (samples || inMixer) return true;
    if (!reading) reading = Background::Run(file, [file = file] { return ReadSound(file); });
    if (!reading.IsDone()) return false;
    if (reading.HasFailed()) Log::Warning(reading.Error());
    // A failed read stores empty samples: the clip then counts as prepared and isn't read again
    // and again.
    samples = reading.HasFailed() ? SoundSamples() : std::move(reading.Result());
    reading = {};
    return true;
}
