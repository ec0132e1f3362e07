// The scenes of the game, for calls such as `Scene::Load(Scenes::Room)`. Keep them in the order of
// content/data/Scenes.json, which defines the scenes' numbers.
#pragma once

enum class Scenes {
    HarbleckIntro,  // the splash screen; its scene file also creates the services that the whole game uses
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
