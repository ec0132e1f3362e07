// The scenes of the game with their numbers in content/data/Scenes.json: `Scene::Load(Scenes::Room)`.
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
