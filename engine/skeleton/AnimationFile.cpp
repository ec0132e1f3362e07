// Reads files of clips. How they are written is told in content/README.md.
#include <algorithm>
#include <map>
#include <nlohmann/json.hpp>

#include "engine/scene/Assets.h"
#include "engine/skeleton/SkeletonClip.h"
#include "engine/skeleton/SkeletonText.h"

namespace {

template <Keyed KIND>
struct KeyList {
    std::vector<ClipKey> keys;
    std::vector<bool> hasEase;
};

struct EventText {
    ClipEvent event;
};

bool ReadEase(const std::string& name, ClipKey& key) {
    key.jumps = name == "Step";
    const auto ease = ValueOf<Ease>(name);
    if (ease) key.ease = *ease;
    return ease || key.jumps;
}

// [time, value …, way to the next key]; returns whether the way was told.
bool ReadKey(Keyed kind, const Json& json, ClipKey& key, FieldReader& reader) {
    const size_t values = kind == Keyed::Move || kind == Keyed::Scale ? 2 : 1;
    if (!json.is_array() || json.size() < 1 + values || json.size() > 2 + values) {
        reader.Expected(values == 2 ? "[time, x, y] and perhaps an ease" : "[time, value] and perhaps an ease", json);
        return false;
    }
    FieldTraits<float>::Read(key.time, json[0], reader);
    if (kind == Keyed::Drawing) {
        FieldTraits<std::string>::Read(key.drawing, json[1], reader);
    } else if (kind == Keyed::Color || kind == Keyed::Dark) {
        Color color;
        FieldTraits<Color>::Read(color, json[1], reader);
        key.value = {color.r, color.g, color.b, color.a};
    } else {
        FieldTraits<float>::Read(key.value.x, json[1], reader);
        if (values == 2) FieldTraits<float>::Read(key.value.y, json[2], reader);
    }
    if (json.size() == 1 + values) return false;
    if (!json.back().is_string() || !ReadEase(json.back(), key)) reader.Expected("an ease", json.back());
    return true;
}

}  // namespace

template <Keyed KIND>
struct FieldTraits<KeyList<KIND>> {
    static void Read(KeyList<KIND>& list, const Json& json, FieldReader& reader) {
        if (!json.is_array() || json.empty()) return reader.Expected("a list of keys", json);
        for (const Json& key : json) {
            list.hasEase.push_back(ReadKey(KIND, key, list.keys.emplace_back(), reader));
            if (list.keys.size() > 1 && list.keys.end()[-2].time >= list.keys.back().time)
                reader.Expected("keys in order of time", json);
        }
    }
    static void Write(const KeyList<KIND>&, Json&) {}
};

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
    KeyList<Keyed::Turn> turn;
    KeyList<Keyed::Move> move;
    KeyList<Keyed::Scale> scale;
    RECORD(turn, move, scale)
};

struct SlotKeys {
    KeyList<Keyed::Drawing> drawing;
    KeyList<Keyed::Color> color;
    KeyList<Keyed::Dark> dark;
    RECORD(drawing, color, dark)
};

struct ClipText {
    NameList from, names;
    float length = 0;
    std::string ease = "InOutSine";
    std::map<std::string, BoneKeys> bones;
    std::map<std::string, SlotKeys> slots;
    std::vector<EventText> events;
    RECORD(from, names, length, ease, bones, slots, events)
};

using ClipTexts = std::map<std::string, ClipText>;

template <Keyed KIND>
void AddTimeline(SkeletonClip& clip, const std::string& target, const KeyList<KIND>& list, const ClipKey& usual) {
    if (list.keys.empty()) return;
    ClipTimeline timeline{KIND, target, list.keys};
    for (size_t i = 0; i < list.keys.size(); i++) {
        if (list.hasEase[i]) continue;
        timeline.keys[i].ease = usual.ease;
        timeline.keys[i].jumps = usual.jumps;
    }
    clip.length = std::max(clip.length, list.keys.back().time);
    clip.timelines.push_back(std::move(timeline));
}

// What the clip says itself, without those that it starts from.
SkeletonClip OwnKeys(const ClipText& text, FieldReader& reader) {
    SkeletonClip clip;
    ClipKey usual;
    if (!ReadEase(text.ease, usual)) reader.Fault("there is no ease \"" + text.ease + "\"");
    for (const auto& [bone, keys] : text.bones) {
        AddTimeline(clip, bone, keys.turn, usual);
        AddTimeline(clip, bone, keys.move, usual);
        AddTimeline(clip, bone, keys.scale, usual);
    }
    for (const auto& [slot, keys] : text.slots) {
        AddTimeline(clip, slot, keys.drawing, usual);
        AddTimeline(clip, slot, keys.color, usual);
        AddTimeline(clip, slot, keys.dark, usual);
    }
    for (const EventText& event : text.events) clip.events.push_back(event.event);
    return clip;
}

// The keys of `later` take the place of those for the same thing.
void TakeOver(SkeletonClip& clip, const SkeletonClip& later) {
    for (const ClipTimeline& timeline : later.timelines) {
        std::erase_if(clip.timelines, [&](const ClipTimeline& old) {
            return old.kind == timeline.kind && old.target == timeline.target;
        });
        clip.timelines.push_back(timeline);
    }
    clip.events.insert(clip.events.end(), later.events.begin(), later.events.end());
    clip.length = std::max(clip.length, later.length);
}

SkeletonClip Build(const ClipTexts& texts, const std::string& name, FieldReader& reader, int depth = 0) {
    FieldReader::Step step(reader, name);
    const ClipText& text = texts.at(name);
    if (depth > 8) reader.Fault("it starts from itself");
    SkeletonClip clip;
    for (const std::string& from : text.from.names) {
        if (!texts.contains(from)) reader.Fault("there is no clip \"" + from + "\" in this file to start from");
        TakeOver(clip, Build(texts, from, reader, depth + 1));
    }
    TakeOver(clip, OwnKeys(text, reader));
    clip.name = name;
    clip.otherNames = text.names.names;
    if (text.length > 0) clip.length = text.length;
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
    for (const auto& [name, clip] : texts) animations->clips.push_back(Build(texts, name, reader));
    return animations;
}
