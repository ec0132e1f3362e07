// A curve through keyframes, such as the arc of a jump or the bounce of a button. Outside its keys, the curve keeps the
// value of the first or last key, or it repeats.
#pragma once

#include <vector>

#include "engine/system/Fields.h"

struct CurveKey {
    float time = 0, value = 0;
    float in = 0, out = 0;  // slopes before and after the key

    RECORD(time, value, in, out)
};

class Curve {
public:
    Curve() = default;
    Curve(std::vector<CurveKey> keys, bool repeats = false) : keys(std::move(keys)), repeats(repeats) {}
    static Curve Line(float from = 0, float to = 1) {
        return Curve({{0, from, to - from, to - from}, {1, to, to - from, to - from}});
    }

    float At(float time) const;
    float LastTime() const { return keys.empty() ? 0 : keys.back().time; }
    const std::vector<CurveKey>& Keys() const { return keys; }

private:
    friend struct FieldTraits<Curve>;
    std::vector<CurveKey> keys;
    bool repeats = false;
};

// In content files, `[[time, value], [time, value], …]` makes a smooth curve, and `[time, value, in, out]` also sets
// the slopes. `{"repeats": true, "keys": […]}` repeats the curve for ever.
template <>
struct FieldTraits<Curve> {
    static void Read(Curve& curve, const Json& json, FieldReader& reader);
    static void Write(const Curve& curve, Json& json);
};
