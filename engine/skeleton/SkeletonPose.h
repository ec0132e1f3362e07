// The current pose of one skeleton. A clip writes only those values for which it has keys; all other values stay
// unchanged.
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

    // Restore the set-up pose (the pose without any clip) of all bones, all slots, or both.
    void ResetBones();
    void ResetSlots();
    void Reset();

    // Drawings that the skin lacks are taken from the skin "default". Throws and keeps the current skin if no skin is
    // called `name`.
    void SetSkin(std::string_view name);
    void SetSkin(std::shared_ptr<Skin> skin) { this->skin = std::move(skin); }
    const std::shared_ptr<Skin>& CurrentSkin() const { return skin; }

    // The name of the slot's current drawing; empty if it shows nothing.
    const std::string& Drawing(int slot) const { return drawings[slot]; }
    void SetDrawing(int slot, std::string_view name);
    // The slot's current drawing; null if it shows nothing.
    const SkinDrawing* Shown(int slot) const;
    void PreparePictures(float scale) const;
    Color SlotColor(int slot) const { return ToColor(values[SlotPlace(slot, Keyed::Color)]); }
    void SetSlotColor(int slot, Color color);
    // Tints the dark areas of a drawing, as `SlotColor` tints the light ones.
    Color SlotDark(int slot) const { return ToColor(values[SlotPlace(slot, Keyed::Dark)]); }
    void SetSlotDark(int slot, Color color);

    Vector2 scale{1};  // x = 1: the skeleton faces left; x = -1: it faces right

    // Updates all bones after a change of their rotation, position or scale. Call it before `BoneAt` or
    // `SkeletonMesh::Build`.
    void PlaceBones();
    const Placement& BoneAt(int bone) const { return placements[bone]; }

    // --- For `SkeletonTracks`: all values by their index (see `SkeletonData::PlaceInPose`)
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
