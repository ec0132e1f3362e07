// The size in pixels of the window, or of a headless run's screenshots. It is known before the window exists, so that
// cameras and canvases have the right size from the start. Pixels are counted from the lower left corner.
#pragma once

#include "engine/system/Values.h"

class Screen {
public:
    static int Width();
    static int Height();
    static Vector2 Size() { return {float(Width()), float(Height())}; }
    static float Aspect() { return float(Width()) / float(Height()); }

    // 100 if the display doesn't report a value. Touch gestures use it to measure in inches how far a finger has moved,
    // since pixels have a different size on each display.
    static float DotsPerInch();

    // Called when the window is opened or resized, and for `--size`.
    static void SetSize(int width, int height);
    static void SetDotsPerInch(float dots);
};
