#include "engine/audio/SoundClip.h"

#include "engine/audio/SoundFile.h"
#include "engine/scene/Assets.h"

std::shared_ptr<SoundClip> SoundClip::FromFile(const std::string& path) {
    const std::string file = path + (Assets::Exists(path + ".wav") ? ".wav" : ".ogg");
    if (!Assets::Exists(file)) throw ContentError(file + ": there is no such file");
    const std::string onDisk = Assets::Folder() + "/" + file;
    std::shared_ptr<SoundClip> clip(new SoundClip);
    clip->name = path.substr(FOLDER.size() + 1);
    const SoundFacts facts = FactsOfSound(onDisk);
    clip->length = facts.length;
    clip->channels = facts.channels;
    clip->samples = Background::Run(file, [onDisk] { return ReadSound(onDisk); });
    return clip;
}

SoundClip::SoundClip(std::string name, SoundSamples given)
    : name(std::move(name)),
      length(double(given.values.size()) / given.channels / given.rate),
      channels(given.channels) {
    auto state = std::make_shared<Work<SoundSamples>::State>();
    state->result = std::move(given);
    state->End();
    samples = Work<SoundSamples>(state);
}
