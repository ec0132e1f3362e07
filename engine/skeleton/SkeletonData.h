// The data that all skeletons of one kind share: bones, slots (each shows one drawing at a time), skins and clips.
// content/README.md describes the file format.
//
// All parts of a skeleton are drawn on one common sheet, whose origin is between the feet. Lengths are in pixels of
// this sheet. The skeleton's pose without any clip is called the set-up pose.
#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/skeleton/SkeletonClip.h"
#include "engine/skeleton/Skin.h"

struct SkeletonBone {
    std::string name;
    int parent = -1;  // index of the parent bone, always lower than the bone's own; -1: none
    Vector2 at{0};    // `at`, `turn` and `scale` are relative to the parent bone
    float turn = 0;
    Vector2 scale{1};
};

struct SkeletonSlot {
    std::string name;
    int bone = 0;
    std::string drawing;  // name of the drawing that the slot shows at first
    Color color = WHITE;
    Color dark{0, 0, 0, 1};
};

class SkeletonData {
public:
    static constexpr std::string_view FOLDER = "skeletons";
    static std::shared_ptr<SkeletonData> FromFile(const std::string& path);

    std::string name;
    std::vector<SkeletonBone> bones;
    std::vector<SkeletonSlot> slots;  // sorted from back to front
    std::vector<std::shared_ptr<Skin>> skins;
    std::vector<SkeletonClip> clips;
    std::vector<std::string> animations;  // names of the files that contain the clips
    float blend = 0.2f;                   // seconds of blending from one clip to the next
    Rect extents;                         // bounds of the set-up pose in world units, with a margin for movement

    // Returns the index; -1 if there is no such bone or slot.
    int Bone(std::string_view name) const;
    int Slot(std::string_view name) const;
    // Null if there is no such skin.
    std::shared_ptr<Skin> FindSkin(std::string_view name) const;
    const SkeletonClip* FindClip(std::string_view name) const;
    // The clip's length in seconds; 0 if there is no such clip.
    float LengthOf(std::string_view clip) const;

    // Adds the clips, using only the keys for bones and slots of this skeleton. Replaces clips of the same name.
    void AddClips(const SkeletonAnimations& animations);
    // Finds misspelt names in all animation files: bones, slots and drawings that a clip refers to, but that no
    // skeleton with this clip has.
    static std::vector<std::string> FindStrayKeys();

    // Returns the index of a value in a pose, such as the rotation of the bone "head". Returns -1 if there is no such
    // bone or slot.
    int PlaceInPose(Keyed kind, std::string_view target) const;
};
