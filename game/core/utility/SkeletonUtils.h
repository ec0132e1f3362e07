// Small help with figures.
#pragma once

#include "engine/skeleton/Figure.h"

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

    // Gives this figure alone another picture in place of what its default skin draws in a slot.
    static void ShowInSlot(Figure& figure, std::string_view slotName, const std::shared_ptr<Artwork>& picture) {
        auto skin = std::make_shared<Skin>("newSkin");
        if (const auto& worn = figure.Pose().CurrentSkin()) skin->Add(*worn);
        const int slot = figure.Data().Slot(slotName);
        for (const Skin::Entry& sample : figure.Data().FindSkin("default")->Drawings())
            if (sample.slot == slot) skin->Set(slot, sample.name, sample.drawing->Showing(picture, nullptr));
        figure.SetSkin(std::move(skin));
        figure.Step(0);
    }
};
