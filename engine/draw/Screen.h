// The size in pixels of the window, or of a headless run's screenshots. It is known before the window exists, so that
// cameras and canvases are right from the start. Pixels are counted from the lower left corner.
#pragma once

#include "engine/system/Values.h"

class Screen {
public:
    static int Width();
    static int Height();
    static Vector2 Size() { return {float(Width()), float(Height())}; }
    static float Aspect() { return float(Width()) / float(Height()); }

    // 100 if the display doesn't report it. Used for distances that a finger must move, since fingers have the same
    // size on every display.
    static float DotsPerInch();

    // Called by the window.
    static void SetSize(int width, int height);
    static void SetDotsPerInch(float dots);
};
