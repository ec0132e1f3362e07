#include "engine/scene/Ease.h"

#include <cmath>

#include "engine/scene/Maths.h"

namespace {

float Power(float t, int power) {
    float result = t;
    while (--power > 0) result *= t;
    return result;
}

// The height of a bouncing ball: four parabolic arcs, each lower than the one before.
float BounceOut(float t) {
    struct Arc {
        float until, middle, height;
    };
    static constexpr Arc ARCS[] = {{1, 0, 0}, {2, 1.5f, 0.75f}, {2.5f, 2.25f, 0.9375f}, {2.75f, 2.625f, 0.984375f}};
    const float at = t * 2.75f;
    const Arc& arc = *std::ranges::find_if(ARCS, [at](const Arc& arc) { return at < arc.until || arc.until == 2.75f; });
    return (at - arc.middle) * (at - arc.middle) + arc.height;
}

float ElasticIn(float t) {
    if (t <= 0 || t >= 1) return t;
    return -std::pow(2.f, 10 * (t - 1)) * std::sin((t - 1.075f) * 2 * Maths::PI / 0.3f);
}

// Calculates the `In` eases, such as `InSine`. `Eased` mirrors them to get the `Out` and `InOut` eases.
float In(Ease ease, float t) {
    switch (ease) {
        case Ease::InSine:
            return 1 - std::cos(t * Maths::PI / 2);
        case Ease::InQuad:
            return Power(t, 2);
        case Ease::InCubic:
            return Power(t, 3);
        case Ease::InQuart:
            return Power(t, 4);
        case Ease::InQuint:
            return Power(t, 5);
        case Ease::InBack:
            return t * t * (2.70158f * t - 1.70158f);
        case Ease::InBounce:
            return 1 - BounceOut(1 - t);
        case Ease::InElastic:
            return ElasticIn(t);
        default:
            return t;
    }
}

}  // namespace

float Eased(Ease ease, float t) {
    if (ease == Ease::Linear) return t;
    if (ease == Ease::Step) return t < 1 ? 0 : 1;
    // The enumeration lists `In`, `Out` and `InOut` of each shape next to each other.
    const int variant = (int(ease) - int(Ease::InSine)) % 3;
    const Ease in = Ease(int(ease) - variant);
    if (variant == 0) return In(in, t);
    if (variant == 1) return 1 - In(in, 1 - t);
    return t < 0.5f ? In(in, t * 2) / 2 : 1 - In(in, 2 - t * 2) / 2;
}
