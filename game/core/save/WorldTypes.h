// Enumerations of rooms, toys and games. Their names are parts of saved keys, so they must not change.
#pragma once

enum class RoomType { Undefined, Main, Arcade, Naming, Basketball, BodyPaint };

// clang-format off
enum class ToyType {
    Plane, Treadmill, Skate, Trampoline, Slide, Cannon, RockingHorse, Ball, Owl, Box, Seesaw, BallPit, Xylophone, Drums,
    ClothesRack, FerrisWheel, Tunnel, Microphone, DressUp, AirHockey, CottonCandyMachine, HammerToy, Karaoke,
    ChristmasMachine, HairColoring,
};
// clang-format on

// clang-format off
enum class GamesList {
    Jumper, Drawing, Basketball, Dancing, JumperPortal, DanceFloor, DressUp, HairColoring, Naming, BodyPainting,
};
// clang-format on
