// The scenes of the game, by the numbers that content/data/Scenes.json gives them: `Scene::Load(Scenes::Room)`.
#pragma once

enum class Scenes {
    HarbleckIntro,  // the makers' splash, and the services of the whole run
    Intro,
    Room,
    Jumper,
    Drawing,
    Basketball,
    Dancing,
    DressUp,
    Portal,  // the jumping game, reached through the portal
    DanceFloor,
    HairColoring,
    ArcadeRoom,
    Naming,
    BodyPaint
};
