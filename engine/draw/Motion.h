// Animation clips for the parts of an object: they move, rotate, scale, tint, show and hide them. A file in `clips/`
// contains all clips for one kind of object, by name:
//
//     {"Wave": {"then": "Rest", "parts": {"Arm/Hand": {"turn": [[0, 0], [0.2, 30, "OutBack"], [0.5, 0]]}}},
//      "Rest": {}}
//
// engine/scene/MotionTrack.h describes the format of the keys.
#pragma once

#include <map>
#include <string>
#include <vector>

#include "engine/draw/Artwork.h"
#include "engine/scene/Assets.h"
#include "engine/scene/MotionTrack.h"

// The animation of one part. A track without keys doesn't change its value.
struct PartMotion {
    MotionTrack<Vector2> at;  // position in the parent's units; z doesn't change
    MotionTrack<float> turn;  // rotation in degrees; may exceed 360
    MotionTrack<Vector2> scale;
    MotionTrack<Color> color;
    MotionTrack<std::shared_ptr<Artwork>> picture;
    MotionTrack<bool> shown;
    RECORD(at, turn, scale, color, picture, shown)

    float LastTime() const;
};

struct Motion {
    float length = 0;  // in seconds; 0: the clip ends with its last key
    bool loop = false;
    std::string then;                         // the clip that plays next; if empty, the animation stops
    std::map<std::string, PartMotion> parts;  // keys: paths below the animator's object, or "." for that object
    RECORD(length, loop, then, parts)

    float Length() const;
};

struct MotionSet {
    static constexpr std::string_view FOLDER = "clips";
    static std::shared_ptr<MotionSet> FromFile(const std::string& path);
    // `place` is the file name or other origin of the text, for error messages.
    static std::shared_ptr<MotionSet> FromText(std::string_view text, const std::string& place);

    std::map<std::string, Motion> clips;
};
