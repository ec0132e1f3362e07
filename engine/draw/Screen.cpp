/*
 * Holds the window's width, height and pixel density, starting at 1280 × 720. The setters keep
 * sizes at 1 or more, so `Aspect` never divides by zero.
 */
#include "engine/draw/Screen.h"

#include "engine/system/PerRun.h"

static PerRun<int> width{1280}, height{720};
static PerRun<float> dotsPerInch{100.f};

int Screen::Width() {
    return width;
}

int Screen::Height() {
    return height;
}

void Screen::SetSize(int newWidth, int newHeight) {
    width = std::max(newWidth, 1);
    height = std::max(newHeight, 1);
}

float Screen::DotsPerInch() {
    return dotsPerInch;
}

void Screen::SetDotsPerInch(float dots) {
    dotsPerInch = dots > 0 ? dots : 100;
}
