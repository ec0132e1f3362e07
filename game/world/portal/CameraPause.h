// Moves the camera to something that the player should see, and prevents scrolling until `End` is called.
#pragma once

#include "engine/scene/Sequence.h"

struct CameraPause {
    // Moves the camera to `x`. `time` is how long a movement through the whole room would take, in seconds; shorter
    // movements take less.
    static Sequence BeginAt(float x, float time);
    static void End();
};
