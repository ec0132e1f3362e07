// The scenes of the game, in the order of content/data/Scenes.json, which defines their numbers:
// `Scene::Load(Scenes::Room)`.
#pragma once

enum class Scenes {
    HarbleckIntro,  // the splash screen, which also contains the services of the whole game
    Intro,
    Room,
    Jumper,
    Drawing,
    Basketball,
    Dancing,
    DressUp,
    Portal,  // the jumping game inside the portal
    DanceFloor,
    HairColoring,
    ArcadeRoom,
    Naming,
    BodyPaint
};
