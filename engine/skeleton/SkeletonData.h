// What all figures of one kind share: bones, slots, skins and clips, as they stand in a file (content/README.md tells
// how). Lengths are pixels of the sheet that the parts were drawn on; its origin lies between the feet.
#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/skeleton/SkeletonClip.h"
#include "engine/skeleton/Skin.h"

struct SkeletonBone {
    std::string name;
    int parent = -1;  // stands before it
    Vector2 at{0};    // these three as seen from the parent
    float turn = 0;
    Vector2 scale{1};
};

struct SkeletonSlot {
    std::string name;
    int bone = 0;
    std::string drawing;  // shown at first
    Color color = WHITE;
    Color dark{0, 0, 0, 1};
};

class SkeletonData {
public:
    static constexpr std::string_view FOLDER = "skeletons";
    static std::shared_ptr<SkeletonData> FromFile(const std::string& path);

    std::string name;
    std::vector<SkeletonBone> bones;
    std::vector<SkeletonSlot> slots;  // from back to front
    std::vector<std::shared_ptr<Skin>> skins;
    std::vector<SkeletonClip> clips;
    std::vector<std::string> animations;  // the files that the clips come from
    float blend = 0.2f;                   // seconds from one clip to the next
    Rect extents;                         // in units: the set-up pose with room to move

    // -1 if there is none.
    int Bone(std::string_view name) const;
    int Slot(std::string_view name) const;
    // None if missing.
    std::shared_ptr<Skin> FindSkin(std::string_view name) const;
    const SkeletonClip* FindClip(std::string_view name) const;
    // In seconds; 0 for an unknown clip.
    float LengthOf(std::string_view clip) const;

    // Takes over what this skeleton has bones and slots for; clips of the same name are replaced.
    void AddClips(const SkeletonAnimations& animations);
    // Bones, slots and drawings that clips have keys for, but none of the skeletons that play them has: misspelt ones.
    static std::vector<std::string> FindStrayKeys();

    // A pose is a list of values: three for each bone, then three for each slot, in the order of Keyed.
    int PlaceInPose(Keyed kind, std::string_view target) const;
};
