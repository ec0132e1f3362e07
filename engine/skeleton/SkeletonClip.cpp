/*
 * Evaluates a timeline at a given time: the last key at or before that time applies, or the first
 * key if the time is earlier. There must be at least one key, and keys must be sorted by time.
 */
#include "engine/skeleton/SkeletonClip.h"

#include <algorithm>

const ClipKey& ClipTimeline::KeyAt(float time) const {
    const auto next = std::upper_bound(keys.begin(), keys.end(), time,
                                       [](float time, const ClipKey& key) { return time < key.time; });
    return next == keys.begin() ? *next : *(next - 1);
}

Vector4 ClipTimeline::ValueAt(float time) const {
    const ClipKey& key = KeyAt(time);
    if (&key == &keys.back() || time <= key.time || key.jumps) return key.value;
    const ClipKey& next = *(&key + 1);
    // Keys of 10 at 1 s and 20 at 3 s give a share of 0.5 at 2 s, before easing. The divisor is
    // above 0, since `KeyAt` picks the last of several keys with equal times.
    return key.value + (next.value - key.value) * Eased(key.ease, (time - key.time) / (next.time - key.time));
}

const std::string& ClipTimeline::DrawingAt(float time) const {
    return KeyAt(time).drawing;
}
