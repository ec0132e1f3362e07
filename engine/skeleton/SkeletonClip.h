// An animation clip of a skeleton: keyframes for bones and for what slots show. Several skeletons share a file of
// clips. Bones and slots are matched by name, and each skeleton uses only the keys for those that it has. Values for
// bones are relative to the set-up pose.
#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/scene/MotionTrack.h"
#include "engine/system/Values.h"

// What can be animated: three values of a bone, then three of a slot.
enum class Keyed { Turn, Move, Scale, Drawing, Color, Dark };

inline bool IsOfBone(Keyed kind) {
    return kind < Keyed::Drawing;
}

struct ClipTimeline {
    Keyed kind = Keyed::Turn;
    std::string target;                 // name of the bone or slot
    MotionTrack<Vector4> values;        // degrees, (x, y) or a colour, depending on `kind`
    MotionTrack<std::string> drawings;  // replaces `values` for Keyed::Drawing; an empty name shows nothing
    int place = -1;                     // index in the pose of the skeleton that plays the clip
};

struct ClipEvent {
    float time = 0;
    std::string name;
};

struct SkeletonClip {
    std::string name;
    std::vector<std::string> otherNames;
    float length = 0;
    std::vector<ClipTimeline> timelines;
    std::vector<ClipEvent> events;  // sorted by time
};

// A file of clips.
class SkeletonAnimations {
public:
    static constexpr std::string_view FOLDER = "animations";
    static std::shared_ptr<SkeletonAnimations> FromFile(const std::string& path);
    static std::shared_ptr<SkeletonAnimations> FromText(std::string_view text, const std::string& place);

    std::vector<SkeletonClip> clips;
};
