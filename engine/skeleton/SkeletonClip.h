// How a figure moves for a while: keys for bones and for what its slots show. Clips lie in files that several skeletons
// share, by the names of bones and slots; a skeleton takes over what it has of them. Bone values are differences to the
// set-up pose.
#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/scene/MotionTrack.h"
#include "engine/system/Values.h"

// What can be keyed: three things of a bone, then three of a slot.
enum class Keyed { Turn, Move, Scale, Drawing, Color, Dark };

inline bool IsOfBone(Keyed kind) {
    return kind < Keyed::Drawing;
}

struct ClipTimeline {
    Keyed kind = Keyed::Turn;
    std::string target;                 // a bone or a slot
    MotionTrack<Vector4> values;        // degrees; x, y; a colour
    MotionTrack<std::string> drawings;  // for Keyed::Drawing, in place of values; an empty one shows nothing
    int place = -1;                     // in the pose of the skeleton that plays it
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
    std::vector<ClipEvent> events;  // in order of time
};

// A file of clips.
class SkeletonAnimations {
public:
    static constexpr std::string_view FOLDER = "animations";
    static std::shared_ptr<SkeletonAnimations> FromFile(const std::string& path);
    static std::shared_ptr<SkeletonAnimations> FromText(std::string_view text, const std::string& place);

    std::vector<SkeletonClip> clips;
};
