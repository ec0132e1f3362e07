// Moves the camera to something that the player should see, and prevents scrolling until `End` is called.
#pragma once

#include "engine/scene/Sequence.h"

struct CameraPause {
    // `time` is the duration of a movement through the whole room; shorter movements take less time.
    static Sequence BeginAt(float x, float time);
    static void End();
};
