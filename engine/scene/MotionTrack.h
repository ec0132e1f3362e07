// The keyframes of one animated value, as written in `clips/` and `animations/`. A key is `[seconds, value]` or
// `[seconds, x, y]`, optionally followed by the ease that leads to the next key.
#pragma once

#include <algorithm>
#include <optional>
#include <type_traits>
#include <vector>

#include "engine/scene/Ease.h"
#include "engine/scene/Maths.h"
#include "engine/system/Fields.h"

template <class T>
struct MotionKey {
    float time = 0;
    T value{};
    std::optional<Ease> ease;  // if empty, InOutSine
};

// Numbers are interpolated between keys. Values that can't be interpolated, such as a sprite, change at their key.
template <class T>
struct MotionTrack {
    std::vector<MotionKey<T>> keys;

    // The last key at or before the given time; before the first key, the first key.
    const MotionKey<T>& KeyAt(float time) const {
        const auto next = std::ranges::upper_bound(keys, time, {}, &MotionKey<T>::time);
        return next == keys.begin() ? *next : next[-1];
    }

    T At(float time) const {
        const MotionKey<T>& key = KeyAt(time);
        if constexpr (std::is_same_v<T, float> || std::is_same_v<T, Vector2> || std::is_same_v<T, Vector4> ||
                      std::is_same_v<T, Color>) {
            if (&key == &keys.back() || time <= key.time) return key.value;
            const MotionKey<T>& next = *(&key + 1);
            const float share = Eased(key.ease.value_or(Ease::InOutSine), (time - key.time) / (next.time - key.time));
            if constexpr (std::is_same_v<T, Color>)
                // `Lerp` clamps the ratio, since a colour must stay between those of the two keys, even if the ease
                // overshoots.
                return Maths::Lerp(key.value, next.value, share);
            else
                return key.value + (next.value - key.value) * share;
        }
        return key.value;
    }
};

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
    static void Write(const MotionTrack<T>&, Json&) {}  // clips are never written back to files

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
        if (size > EASE) FieldTraits<Ease>::Read(key.ease.emplace(), JsonValue::At(json, EASE), reader);
        return key;
    }
};
