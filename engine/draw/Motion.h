// Movements as an artist writes them: clips that move, turn, scale, colour, show and hide the parts of an object. A
// file in clips/ holds all clips of one kind of object, by name:
//
//     {"Wave": {"then": "Rest", "parts": {"Arm/Hand": {"turn": [[0, 0], [0.2, 30, "OutBack"], [0.5, 0]]}}},
//      "Rest": {}}
//
// How keys are written: engine/scene/MotionTrack.h.
#pragma once

#include <map>
#include <string>
#include <vector>

#include "engine/draw/Artwork.h"
#include "engine/scene/Assets.h"
#include "engine/scene/MotionTrack.h"

// What happens to one part. Tracks without keys leave their values alone.
struct PartMotion {
    MotionTrack<Vector2> at;  // in the parent's units; the depth stays
    MotionTrack<float> turn;  // degrees, as many as wanted
    MotionTrack<Vector2> scale;
    MotionTrack<Color> color;
    MotionTrack<std::shared_ptr<Artwork>> picture;
    MotionTrack<bool> shown;
    RECORD(at, turn, scale, color, picture, shown)

    float LastTime() const;
};

struct Motion {
    float length = 0;  // 0: until the last key
    bool loop = false;
    std::string then;                         // the clip that follows; none: the last values stay
    std::map<std::string, PartMotion> parts;  // by their paths below the animator, "." for its own object
    RECORD(length, loop, then, parts)

    float Length() const;
};

struct MotionSet {
    static constexpr std::string_view FOLDER = "clips";
    static std::shared_ptr<MotionSet> FromFile(const std::string& path);
    // `place` is what errors call it.
    static std::shared_ptr<MotionSet> FromText(std::string_view text, const std::string& place);

    std::map<std::string, Motion> clips;
};
