/*
 * Holds the pose as a flat list of values, three for each bone (turn, move, size) and then three
 * for each slot (drawing, colour, dark colour), with `setup` in the same layout as the state to go
 * back to. The names of the drawings are kept apart in `drawings`, so restoring a slot has to
 * treat both. Changed bone values don't show in BoneAt until PlaceBones has computed the
 * placements again.
 */
#include "engine/skeleton/SkeletonPose.h"

#include <stdexcept>

static Vector4 ToValue(const Color& color) {
    return {color.r, color.g, color.b, color.a};
}

SkeletonPose::SkeletonPose(std::shared_ptr<const SkeletonData> shared)
    : data(std::move(shared)), defaultSkin(data->FindSkin("default")), placements(data->bones.size()) {
    for (size_t i = 0; i < data->bones.size(); i++) {
        // Bone values are relative to the bone's own data: turn and move are added and size is
        // multiplied, so 0, 0 and 1 leave the bone unchanged.
        setup.push_back({0, 0, 0, 0});
        setup.push_back({0, 0, 0, 0});
        setup.push_back({1, 1, 0, 0});
    }
    for (const SkeletonSlot& slot : data->slots) {
        setup.push_back({});  // placeholder for the drawing, which is stored in `drawings`
        setup.push_back(ToValue(slot.color));
        setup.push_back(ToValue(slot.dark));
        drawings.push_back(slot.drawing);
    }
    values = setup;
    PlaceBones();
}

void SkeletonPose::ResetBones() {
    std::copy_n(setup.begin(), data->bones.size() * 3, values.begin());
}

void SkeletonPose::ResetSlots() {
    const size_t bones = data->bones.size() * 3;
    std::copy(setup.begin() + bones, setup.end(), values.begin() + bones);
    for (size_t i = 0; i < drawings.size(); i++) drawings[i] = data->slots[i].drawing;
}

void SkeletonPose::Reset() {
    ResetBones();
    ResetSlots();
}

void SkeletonPose::SetSkin(std::string_view name) {
    auto found = data->FindSkin(name);
    if (!found) throw std::invalid_argument(data->name + " has no skin \"" + std::string(name) + "\"");
    skin = std::move(found);
}

void SkeletonPose::Restore(int place) {
    values[place] = setup[place];
    const int slot = SlotOf(place);
    // With 2 bones, place 9 gives slot 9 / 3 - 2 = 1 and remainder 0, which is that slot's
    // drawing. Places of bones give a negative slot.
    if (slot >= 0 && place % 3 == 0) SetDrawing(slot, data->slots[slot].drawing);
}

void SkeletonPose::SetDrawing(int slot, std::string_view name) {
    if (drawings[slot] != name) drawings[slot] = name;
}

const SkinDrawing* SkeletonPose::Shown(int slot) const {
    const std::string& name = drawings[slot];
    if (name.empty()) return nullptr;
    if (skin)
        if (const auto& drawing = skin->Get(slot, name)) return drawing.get();
    return defaultSkin ? defaultSkin->Get(slot, name).get() : nullptr;
}

void SkeletonPose::SetSlotColor(int slot, Color color) {
    values[SlotPlace(slot, Keyed::Color)] = ToValue(color);
}
void SkeletonPose::SetSlotDark(int slot, Color color) {
    values[SlotPlace(slot, Keyed::Dark)] = ToValue(color);
}

void SkeletonPose::PlaceBones() {
    const Placement figure{{scale.x, 0}, {0, scale.y}, {0, 0}};
    for (size_t i = 0; i < placements.size(); i++) {
        const SkeletonBone& bone = data->bones[i];
        const Vector4 &turn = values[i * 3], &move = values[i * 3 + 1], &size = values[i * 3 + 2];
        const Placement own = Placement::Of(bone.at + Vector2(move), bone.turn + turn.x, bone.scale * Vector2(size));
        // A parent must stand before its children in the list of bones, because its placement from
        // this same pass is read here. Bones without a parent take in `scale`, and the others
        // inherit it through them.
        placements[i] = (bone.parent < 0 ? figure : placements[bone.parent]) * own;
    }
}

void SkeletonPose::PreparePictures(float scale) const {
    for (const Skin* worn : {skin.get(), defaultSkin.get()}) {
        if (!worn) continue;
        for (const Skin::Entry& entry : worn->Drawings())
            if (entry.drawing && entry.drawing->picture) entry.drawing->picture->Prepare(scale);
    }
}
