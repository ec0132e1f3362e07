// The clips of the portal. Its door, its lamps and the musical note on its side have separate tracks.
#pragma once

#include "game/world/figures/AnimationTable.h"

// clang-format off
enum class PortalAnimation {
    Idle,
    DoorOpen, DoorOpening, DoorClosed, DoorClosing,
    LedOn, LedTurningOn, LedOff, LedTurningOff,
    NoteJump,
};
// clang-format on

class PortalAnimations : public AnimationTable<PortalAnimation> {
public:
    static constexpr int TRACK_DOOR = 1, TRACK_LED = 2, TRACK_NOTE = 3;

    std::string idle, doorOpen, doorOpening, doorClosed, doorClosing, ledOn, ledTurningOn, ledOff, ledTurningOff,
        noteJump;
    AUTHORED(AnimationTable, idle, doorOpen, doorOpening, doorClosed, doorClosing, ledOn, ledTurningOn, ledOff,
             ledTurningOff, noteJump)

    TrackClip GetAnimation(PortalAnimation name, int = -1) override {
        return Pick(name, {idle, doorOpen, doorOpening, doorClosed, doorClosing, ledOn, ledTurningOn, ledOff,
                           ledTurningOff, noteJump});
    }
};
