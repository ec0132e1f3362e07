// Reads the files in `animations/`. content/README.md describes their format.
#include <algorithm>
#include <map>
#include <nlohmann/json.hpp>

#include "engine/scene/Assets.h"
#include "engine/skeleton/SkeletonClip.h"
#include "engine/skeleton/SkeletonText.h"

namespace {
struct EventText {
    ClipEvent event;
};
}  // namespace

template <>
struct FieldTraits<EventText> {
    static void Read(EventText& text, const Json& json, FieldReader& reader) {
        if (!json.is_array() || json.size() != 2) return reader.Expected("[time, name]", json);
        FieldTraits<float>::Read(text.event.time, json[0], reader);
        FieldTraits<std::string>::Read(text.event.name, json[1], reader);
    }
    static void Write(const EventText&, Json&) {}
};

namespace {

struct BoneKeys {
    MotionTrack<float> turn;
    MotionTrack<Vector2> move, scale;
    RECORD(turn, move, scale)
};

struct SlotKeys {
    MotionTrack<std::string> drawing;
    MotionTrack<Color> color, dark;
    RECORD(drawing, color, dark)
};

struct ClipText {
    NameList from, names;
    // 0 leaves the length to the keys and the base clips; see Build.
    float length = 0;
    Ease ease = Ease::InOutSine;  // easing of all keys that don't set their own
    std::map<std::string, BoneKeys> bones;
    std::map<std::string, SlotKeys> slots;
    std::vector<EventText> events;
    RECORD(from, names, length, ease, bones, slots, events)
};

using ClipTexts = std::map<std::string, ClipText>;

// The overloads bring all animated numbers into one type, so that a single kind of track can hold
// them. Components that aren't needed are 0.
Vector4 PoseValue(float turn) {
    return {turn, 0, 0, 0};
}
Vector4 PoseValue(Vector2 value) {
    return {value, 0, 0};
}
Vector4 PoseValue(const Color& color) {
    return {color.r, color.g, color.b, color.a};
}

template <class T>
void AddTimeline(SkeletonClip& clip, Keyed kind, const std::string& target, const MotionTrack<T>& track, Ease usual) {
    // An empty track must not become a timeline, since TakeOver would then erase the keys of the
    // base clip for it.
    if (track.keys.empty()) return;
    ClipTimeline timeline;
    timeline.kind = kind;
    timeline.target = target;
    for (const MotionKey<T>& key : track.keys) {
        const Ease ease = key.ease.value_or(usual);
        // A drawing is a name, for which there is no PoseValue, so it goes into a track of its
        // own.
        if constexpr (std::is_same_v<T, std::string>)
            timeline.drawings.keys.push_back({key.time, key.value, ease});
        else
            timeline.values.keys.push_back({key.time, PoseValue(key.value), ease});
    }
    // Counts on keys that are in order of time, so that the last one is the latest.
    clip.length = std::max(clip.length, track.keys.back().time);
    clip.timelines.push_back(std::move(timeline));
}

// Returns the clip's own keys, without those of the clips that it is based on.
SkeletonClip OwnKeys(const ClipText& text) {
    SkeletonClip clip;
    for (const auto& [bone, keys] : text.bones) {
        AddTimeline(clip, Keyed::Turn, bone, keys.turn, text.ease);
        AddTimeline(clip, Keyed::Move, bone, keys.move, text.ease);
        AddTimeline(clip, Keyed::Scale, bone, keys.scale, text.ease);
    }
    for (const auto& [slot, keys] : text.slots) {
        AddTimeline(clip, Keyed::Drawing, slot, keys.drawing, text.ease);
        AddTimeline(clip, Keyed::Color, slot, keys.color, text.ease);
        AddTimeline(clip, Keyed::Dark, slot, keys.dark, text.ease);
    }
    // The times of events don't affect the length; only keys do.
    for (const EventText& event : text.events) clip.events.push_back(event.event);
    return clip;
}

// Adds the keys of `later` to the clip. If both animate the same property of a bone or slot, only those of `later`
// remain.
void TakeOver(SkeletonClip& clip, const SkeletonClip& later) {
    for (const ClipTimeline& timeline : later.timelines) {
        std::erase_if(clip.timelines, [&](const ClipTimeline& old) {
            return old.kind == timeline.kind && old.target == timeline.target;
        });
        clip.timelines.push_back(timeline);
    }
    // Events aren't replaced but added. The longer length remains, even if the timeline that made
    // the clip long has been replaced above.
    clip.events.insert(clip.events.end(), later.events.begin(), later.events.end());
    clip.length = std::max(clip.length, later.length);
}

// Applies the base clips in the order listed and the clip's own keys last, so later ones win. Each
// base is first built with its own bases.
SkeletonClip Build(const ClipTexts& texts, const std::string& name, FieldReader& reader, int depth = 0) {
    FieldReader::Step step(reader, name);
    const ClipText& text = texts.at(name);
    // Catches clips that lead back to themselves, which would recurse without end. Eight bases in
    // a chain pass; a ninth is a fault, even without a loop.
    if (depth > 8) reader.Fault("the clip starts from itself");
    SkeletonClip clip;
    for (const std::string& from : text.from.names) {
        if (!texts.contains(from)) reader.Fault("there is no clip \"" + from + "\" in this file to start from");
        TakeOver(clip, Build(texts, from, reader, depth + 1));
    }
    TakeOver(clip, OwnKeys(text));
    // TakeOver doesn't copy names, so those of the base clips aren't inherited.
    clip.name = name;
    clip.otherNames = text.names.names;
    // Comes after the merging, so a given length can also be shorter than the time of the last
    // key.
    if (text.length > 0) clip.length = text.length;
    // Stable, so events at the same time keep their order, with those of the base clips first.
    std::stable_sort(clip.events.begin(), clip.events.end(),
                     [](const ClipEvent& a, const ClipEvent& b) { return a.time < b.time; });
    return clip;
}

}  // namespace

std::shared_ptr<SkeletonAnimations> SkeletonAnimations::FromFile(const std::string& path) {
    return FromText(Assets::ReadText(path + ".json"), path + ".json");
}

std::shared_ptr<SkeletonAnimations> SkeletonAnimations::FromText(std::string_view text, const std::string& place) {
    FieldReader reader(FieldReader::Mode::Strict, place);
    ClipTexts texts;
    FieldTraits<ClipTexts>::Read(texts, ParseContent(text, reader), reader);
    auto animations = std::make_shared<SkeletonAnimations>();
    // Each clip is built anew from the texts, so their order doesn't matter, and clips that others
    // are based on are in the result too.
    for (const auto& [name, clip] : texts) animations->clips.push_back(Build(texts, name, reader));
    return animations;
}
