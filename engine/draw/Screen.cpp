#include "engine/draw/Screen.h"

#include "engine/system/PerRun.h"

static PerRun<int> width{1280}, height{720};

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
