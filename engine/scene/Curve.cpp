/*
 * Evaluates keyframe curves by cubic Hermite interpolation and converts them from and to JSON.
 * `Read` checks that the times strictly increase, because `At` finds its segment by binary search
 * and divides by the segment's length. `Smooth` then fills in the slopes that the content left
 * out, so `At` needs no special case for them.
 */
#include "engine/scene/Curve.h"

#include <nlohmann/json.hpp>

#include "engine/scene/Maths.h"

float Curve::At(float time) const {
    if (keys.empty()) return 0;
    // Wraps the time into the range of the keys: with keys from 1 to 3, a time of 3.5 becomes 1 +
    // 0.5 = 1.5. A curve without duration is left out, since there is no length to wrap by.
    if (repeats && LastTime() > keys.front().time)
        time = keys.front().time + Maths::Repeat(time - keys.front().time, LastTime() - keys.front().time);
    // Finds the first key strictly after `time`, so a time exactly on a key starts that key's
    // segment with t = 0.
    const auto next = std::ranges::upper_bound(keys, time, {}, &CurveKey::time);
    if (next == keys.begin()) return keys.front().value;
    if (next == keys.end()) return keys.back().value;
    const CurveKey &a = next[-1], &b = *next;
    const float length = b.time - a.time, t = (time - a.time) / length, t2 = t * t, t3 = t2 * t;
    // Slopes are per unit of time, but `t` runs from 0 to 1, hence the factor `length`.
    return (2 * t3 - 3 * t2 + 1) * a.value + (t3 - 2 * t2 + t) * length * a.out + (3 * t2 - 2 * t3) * b.value +
           (t3 - t2) * length * b.in;
}

// Calculates the slopes that are missing, so that the curve is smooth. They are 0 at minima and maxima, so that the
// curve never goes beyond the values of its keys.
static void Smooth(std::vector<CurveKey>& keys, const std::vector<bool>& hasSlopes) {
    const auto slope = [&](size_t i) {
        return (keys[i + 1].value - keys[i].value) / (keys[i + 1].time - keys[i].time);
    };
    for (size_t i = 0; i < keys.size(); i++) {
        if (hasSlopes[i] || keys.size() < 2) continue;
        // A key at either end has only one neighbouring segment, which then serves as both slopes.
        const float before = slope(i == 0 ? 0 : i - 1), after = slope(i + 1 == keys.size() ? i - 1 : i);
        // The harmonic mean stays close to the flatter side: slopes 1 and 3 give 6 / 4 = 1.5.
        // Opposite or zero slopes give 0, which also avoids a division by zero.
        keys[i].in = keys[i].out = before * after <= 0 ? 0 : 2 * before * after / (before + after);
    }
}

void FieldTraits<Curve>::Read(Curve& curve, const Json& json, FieldReader& reader) {
    const bool isRecord = json.is_object() && json.contains("keys");
    const Json& list = isRecord ? json["keys"] : json;
    if (!list.is_array()) return reader.Expected("a curve such as [[0, 0], [1, 1]]", json);
    std::vector<CurveKey> keys;
    std::vector<bool> hasSlopes;
    for (const Json& key : list) {
        std::vector<float> numbers;
        if (key.is_array())
            for (const Json& number : key) numbers.push_back(number.is_number() ? number.get<float>() : NAN);
        if (numbers.size() != 2 && numbers.size() != 4) return reader.Expected("[time, value]", key);
        // Negating the comparison also rejects NaN, which stands for an entry that isn't a number.
        if (!keys.empty() && !(keys.back().time < numbers[0])) return reader.Expected("a later time", key);
        hasSlopes.push_back(numbers.size() == 4);
        numbers.resize(4);
        keys.push_back({numbers[0], numbers[1], numbers[2], numbers[3]});
    }
    Smooth(keys, hasSlopes);
    curve = Curve(std::move(keys), isRecord && json.value("repeats", false));
}

void FieldTraits<Curve>::Write(const Curve& curve, Json& json) {
    json = {{"repeats", curve.repeats}, {"keys", Json::array()}};
    for (const CurveKey& key : curve.keys) json["keys"].push_back({key.time, key.value, key.in, key.out});
}
