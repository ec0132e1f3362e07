// For a moment that the child should see: the camera glides there, and can't be dragged away until it is over.
#pragma once

#include "engine/scene/Sequence.h"

struct CameraPause {
    // `time` is what a glide across the whole room would take.
    static Sequence BeginAt(float x, float time);
    static void End();
};
