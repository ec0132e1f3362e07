// How one figure stands at this moment. The pose lasts: clips write only what they have keys for, and what code has set
// stays until something else is written there.
#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/skeleton/SkeletonData.h"

class SkeletonPose {
public:
    explicit SkeletonPose(std::shared_ptr<const SkeletonData> data);
    const SkeletonData& Data() const { return *data; }

    // Back to the set-up pose.
    void ResetBones();
    void ResetSlots();
    void Reset();

    // A drawing that the current skin lacks is looked for in the skin "default". Throws if there is no such skin, and
    // the old one stays.
    void SetSkin(std::string_view name);
    void SetSkin(std::shared_ptr<Skin> skin) { this->skin = std::move(skin); }
    const std::shared_ptr<Skin>& CurrentSkin() const { return skin; }

    // What a slot shows, by name; empty for nothing.
    const std::string& Drawing(int slot) const { return drawings[slot]; }
    void SetDrawing(int slot, std::string_view name);
    // The drawing itself, or none.
    const SkinDrawing* Shown(int slot) const;
    void PreparePictures(float scale) const;
    Color SlotColor(int slot) const { return ToColor(values[SlotPlace(slot, Keyed::Color)]); }
    void SetSlotColor(int slot, Color color);
    // Tints the dark parts as the colour does the light ones.
    Color SlotDark(int slot) const { return ToColor(values[SlotPlace(slot, Keyed::Dark)]); }
    void SetSlotDark(int slot, Color color);

    Color color = WHITE;  // of the whole figure
    Vector2 scale{1};     // -1 mirrors: figures are drawn facing left

    // Puts the bones where the pose says. To be called after changes, before the next two.
    void PlaceBones();
    const Placement& BoneAt(int bone) const { return placements[bone]; }

    // --- For the tracks: all values by their place (SkeletonData::PlaceInPose).
    Vector4& Value(int place) { return values[place]; }
    void Restore(int place);
    int Size() const { return int(values.size()); }
    int SlotOf(int place) const { return place / 3 - int(data->bones.size()); }
    bool IsTurn(int place) const { return place < int(data->bones.size()) * 3 && place % 3 == int(Keyed::Turn); }

private:
    int SlotPlace(int slot, Keyed kind) const {
        return int(data->bones.size() + slot) * 3 + int(kind) - int(Keyed::Drawing);
    }
    static Color ToColor(const Vector4& value) { return {value.x, value.y, value.z, value.w}; }

    std::shared_ptr<const SkeletonData> data;
    std::shared_ptr<Skin> skin, defaultSkin;
    std::vector<Vector4> values;
    std::vector<Vector4> setup;
    std::vector<std::string> drawings;
    std::vector<Placement> placements;
};
