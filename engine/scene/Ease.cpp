#include "engine/scene/Ease.h"

#include <cmath>

#include "engine/scene/Maths.h"

namespace {

float Power(float t, int power) {
    float result = t;
    while (--power > 0) result *= t;
    return result;
}

float BounceOut(float t) {
    constexpr float STEEP = 7.5625f, SPAN = 2.75f;
    if (t < 1 / SPAN) return STEEP * t * t;
    if (t < 2 / SPAN) return STEEP * (t -= 1.5f / SPAN) * t + 0.75f;
    if (t < 2.5f / SPAN) return STEEP * (t -= 2.25f / SPAN) * t + 0.9375f;
    return STEEP * (t -= 2.625f / SPAN) * t + 0.984375f;
}

float ElasticIn(float t) {
    if (t <= 0 || t >= 1) return t;
    return -std::pow(2.f, 10 * (t - 1)) * std::sin((t - 1.075f) * 2 * Maths::PI / 0.3f);
}

// The shape of each family at its start; the other two are mirrored from it.
float In(int family, float t) {
    switch (family) {
        case 0: return 1 - std::cos(t * Maths::PI / 2);
        case 5: return t * t * (2.70158f * t - 1.70158f);
        case 6: return 1 - BounceOut(1 - t);
        case 7: return ElasticIn(t);
        default: return Power(t, family + 1);
    }
}

}  // namespace

float Eased(Ease ease, float t) {
    if (ease == Ease::Linear) return t;
    const int family = (int(ease) - 1) / 3, kind = (int(ease) - 1) % 3;
    if (kind == 0) return In(family, t);
    if (kind == 1) return 1 - In(family, 1 - t);
    return t < 0.5f ? In(family, t * 2) / 2 : 1 - In(family, 2 - t * 2) / 2;
}
