// The size of the finished picture in pixels: the window's, or what a headless run was told. Known before there is any
// window, so that cameras and canvases are right from the first handler on. Pixels count from the lower left corner.
#pragma once

#include "engine/system/Values.h"

class Screen {
public:
    static int Width();
    static int Height();
    static Vector2 Size() { return {float(Width()), float(Height())}; }
    static float Aspect() { return float(Width()) / float(Height()); }

    // 100 where the display doesn't know. Fingers are as large on every display, so distances that they feel hang on
    // it.
    static float DotsPerInch();

    // For whoever owns the window.
    static void SetSize(int width, int height);
    static void SetDotsPerInch(float dots);
};
