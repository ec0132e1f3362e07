// The animation clips of the lift, for the main room and the arcade room.
#pragma once

#include "game/world/figures/AnimationTable.h"

// clang-format off
enum class EntranceAnimations {
    MainDoorClose01, MainDoorOpen01, MainFloorOpen01, ArcadeRoomEnter00, ArcadeRoomExit00, ArcadeRoomIdle00, MainExit00,
    MainIdle00, Lock, Unlock, ArcadeRoomHover, ArcadeRoomEnterFirstTime, MainEnter00,
};
// clang-format on

class ArcadeRoomEntranceAnimations : public AnimationTable<EntranceAnimations> {
public:
    // Names of the clips in the figure. Their order differs from that of the enum: `mainEnter00`
    // is the tenth field, but `MainEnter00` is the thirteenth value.
    std::string mainDoorClose01, mainDoorOpen01, mainFloorOpen01, arcadeRoomEnter00, arcadeRoomEnterFirstTime,
        arcadeRoomExit00, arcadeRoomIdle00, mainExit00, mainIdle00, mainEnter00, withLock, unlock, arcadeRoomHover;
    AUTHORED(AnimationTable, mainDoorClose01, mainDoorOpen01, mainFloorOpen01, arcadeRoomEnter00,
             arcadeRoomEnterFirstTime, arcadeRoomExit00, arcadeRoomIdle00, mainExit00, mainIdle00, mainEnter00,
             withLock, unlock, arcadeRoomHover)

    TrackClip GetAnimation(EntranceAnimations name, int = -1) override {
        // This list must keep the order of the enum. `Lock`, for example, has index 8, and so has
        // `withLock` here. A new clip needs the same place in both.
        return Pick(name, {mainDoorClose01, mainDoorOpen01, mainFloorOpen01, arcadeRoomEnter00, arcadeRoomExit00,
                           arcadeRoomIdle00, mainExit00, mainIdle00, withLock, unlock, arcadeRoomHover,
                           arcadeRoomEnterFirstTime, mainEnter00});
    }
    // Looks the length up without playing the clip, for callers that don't hold its entry, such as
    // `Unlocking`.
    float GetAnimationDuration(EntranceAnimations name) { return Skeleton()->Data().LengthOf(GetAnimation(name).name); }
};
