#pragma once

// The scenes by their numbers: the order of content/data/Scenes.json.
enum class Scenes {
    HarbleckIntro,
    Intro,
    Room,
    Jumper,
    Drawing,
    Basketball,
    Dancing,
    DressUp,
    Portal,
    DanceFloor,
    HairColoring,
    ArcadeRoom,
    Naming,
    BodyPaint,
};
