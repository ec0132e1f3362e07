// Small functions for skeletons.
#pragma once

#include "engine/skeleton/Figure.h"

class SkeletonUtils {
public:
    // Tints all images of a skin, and the slots that show them. Other skins may share these images and would be tinted,
    // too, so pass a skin with its own copies (`SkinDrawing::Copy`).
    static void ChangeColor(const Skin& skin, SkeletonPose& skeleton, Color color) {
        for (const Skin::Entry& entry : skin.Drawings()) {
            if (entry.drawing) entry.drawing->color = color;
            skeleton.SetSlotColor(entry.slot, color);
        }
    }

    // Replaces the image in one slot. Other figures with the same skeleton don't change.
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
