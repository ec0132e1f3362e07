// Small help with figures.
#pragma once

#include "engine/skeleton/SkeletonPose.h"

class SkeletonUtils {
public:
    // Tints all that a skin draws, for everybody who wears it, and this figure's slots for it. Slots in which the skin
    // shows nothing are tinted as well.
    static void ChangeColor(const Skin& skin, SkeletonPose& skeleton, Color color) {
        for (const Skin::Entry& entry : skin.Drawings()) {
            if (entry.drawing) entry.drawing->color = color;
            skeleton.SetSlotColor(entry.slot, color);
        }
    }
};
