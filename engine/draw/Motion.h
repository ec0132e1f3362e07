// Movements as an artist writes them: clips that move, turn, scale, colour, show and hide the parts of an object. A
// file in clips/ holds all clips of one kind of object, by name:
//
//     {"Wave": {"then": "Rest", "parts": {"Arm/Hand": {"turn": [[0, 0], [0.2, 30, "OutBack"], [0.5, 0]]}}},
//      "Rest": {}}
//
// A key is [seconds, value], or [seconds, x, y], and perhaps the ease of the way to the next key.
#pragma once

#include <algorithm>
#include <map>
#include <string>
#include <vector>

#include "engine/draw/Artwork.h"
#include "engine/scene/Assets.h"
#include "engine/scene/Ease.h"
#include "engine/scene/Maths.h"

template <class T>
struct MotionKey {
    float time = 0;
    T value{};
    Ease ease = Ease::InOutSine;
};

// The values of one thing over time. Numbers flow from key to key, what can't be mixed changes at its key.
template <class T>
struct MotionTrack {
    std::vector<MotionKey<T>> keys;

    T At(float time) const;
};

// What happens to one part. Tracks without keys leave their values alone.
struct PartMotion {
    MotionTrack<Vector2> at;  // in the parent's units; the depth stays
    MotionTrack<float> turn;  // degrees, as many as wanted
    MotionTrack<Vector2> scale;
    MotionTrack<Color> color;
    MotionTrack<std::shared_ptr<Artwork>> picture;
    MotionTrack<bool> shown;
    RECORD(at, turn, scale, color, picture, shown)

    float LastTime() const;
};

struct Motion {
    float length = 0;  // 0: until the last key
    bool loop = false;
    std::string then;                         // the clip that follows; none: the last values stay
    std::map<std::string, PartMotion> parts;  // by their paths below the animator, "." for its own object
    RECORD(length, loop, then, parts)

    float Length() const;
};

struct MotionSet {
    static constexpr std::string_view FOLDER = "clips";
    static std::shared_ptr<MotionSet> FromFile(const std::string& path);
    // `place` is what errors call it.
    static std::shared_ptr<MotionSet> FromText(std::string_view text, const std::string& place);

    std::map<std::string, Motion> clips;
};

template <class T>
T MotionTrack<T>::At(float time) const {
    const auto next = std::ranges::upper_bound(keys, time, {}, &MotionKey<T>::time);
    if (next == keys.begin()) return keys.front().value;
    const MotionKey<T>& last = next[-1];
    if (next == keys.end()) return last.value;
    if constexpr (std::is_same_v<T, float> || std::is_same_v<T, Vector2> || std::is_same_v<T, Color>) {
        const float share = Eased(last.ease, (time - last.time) / (next->time - last.time));
        if constexpr (std::is_same_v<T, Color>)
            return Maths::Lerp(last.value, next->value, share);
        else
            return Maths::LerpUnclamped(last.value, next->value, share);
    }
    return last.value;
}

template <class T>
struct FieldTraits<MotionTrack<T>> {
    static void Read(MotionTrack<T>& track, const Json& json, FieldReader& reader) {
        if (!JsonValue::IsList(json)) return reader.Expected("a list of keys", json);
        track.keys.clear();
        for (size_t i = 0; i < JsonValue::Size(json); i++) {
            FieldReader::Step step(reader, std::to_string(i));
            track.keys.push_back(ReadKey(JsonValue::At(json, i), reader));
            if (i > 0 && track.keys[i].time < track.keys[i - 1].time) reader.Fault("comes before the key above it");
        }
    }
    static void Write(const MotionTrack<T>&, Json&) {}  // clips are only read

private:
    static MotionKey<T> ReadKey(const Json& json, FieldReader& reader) {
        constexpr size_t EASE = std::is_same_v<T, Vector2> ? 3 : 2;
        MotionKey<T> key;
        const size_t size = JsonValue::IsList(json) ? JsonValue::Size(json) : 0;
        if (size != EASE && size != EASE + 1) {
            reader.Expected(EASE == 3 ? "[seconds, x, y] and perhaps an ease" : "[seconds, value] and perhaps an ease",
                            json);
            return key;
        }
        FieldTraits<float>::Read(key.time, JsonValue::At(json, 0), reader);
        if constexpr (std::is_same_v<T, Vector2>) {
            FieldTraits<float>::Read(key.value.x, JsonValue::At(json, 1), reader);
            FieldTraits<float>::Read(key.value.y, JsonValue::At(json, 2), reader);
        } else {
            FieldTraits<T>::Read(key.value, JsonValue::At(json, 1), reader);
        }
        if (size > EASE) FieldTraits<Ease>::Read(key.ease, JsonValue::At(json, EASE), reader);
        return key;
    }
};
