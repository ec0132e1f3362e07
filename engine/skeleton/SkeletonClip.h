// An animation clip of a skeleton: keyframes for its bones and slots. Several skeletons can share a file of clips,
// since a clip ignores bones and slots that the skeleton lacks. Values for bones are relative to the set-up pose.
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
    MotionTrack<std::string> drawings;  // names of the slot's drawings; an empty name shows none
    int place = -1;                     // index of the animated value in the skeleton's pose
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

// All clips of one file in `animations/`.
class SkeletonAnimations {
public:
    static constexpr std::string_view FOLDER = "animations";
    static std::shared_ptr<SkeletonAnimations> FromFile(const std::string& path);
    static std::shared_ptr<SkeletonAnimations> FromText(std::string_view text, const std::string& place);

    std::vector<SkeletonClip> clips;
};
