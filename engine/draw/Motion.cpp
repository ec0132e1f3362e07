/*
 * Works out how long clips last and loads sets of clips from JSON. Mistakes in the text go to a
 * `FieldReader`, which knows the place to name in messages.
 */
#include "engine/draw/Motion.h"

#include <algorithm>
#include <nlohmann/json.hpp>

float PartMotion::LastTime() const {
    float last = 0;
    const auto look = [&last](const auto& track) {
        // Looks only at the last key, so keys must be in order of time. Turn keys at 0, 0.2 and
        // 0.5 give 0.5.
        if (!track.keys.empty()) last = std::max(last, track.keys.back().time);
    };
    look(at), look(turn), look(scale), look(color), look(picture), look(shown);
    return last;
}

float Motion::Length() const {
    if (length > 0) return length;
    float last = 0;
    for (const auto& [path, part] : parts) last = std::max(last, part.LastTime());
    return last;
}

std::shared_ptr<MotionSet> MotionSet::FromFile(const std::string& path) {
    return FromText(Assets::ReadText(path + ".json"), path + ".json");
}

std::shared_ptr<MotionSet> MotionSet::FromText(std::string_view text, const std::string& place) {
    FieldReader reader(FieldReader::Mode::Strict, place);
    auto set = std::make_shared<MotionSet>();
    try {
        FieldTraits<std::map<std::string, Motion>>::Read(set->clips, Json::parse(text, nullptr, true, true), reader);
    } catch (const Json::parse_error& error) {
        reader.Fault(error.what());
    }
    // Checked after all clips are read, because a clip may continue with one that comes later in
    // the file.
    for (const auto& [name, clip] : set->clips)
        if (!clip.then.empty() && !set->clips.contains(clip.then))
            reader.Fault("\"" + name + "\" continues with the clip \"" + clip.then + "\", which doesn't exist");
    return set;
}
