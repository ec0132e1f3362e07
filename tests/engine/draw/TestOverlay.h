// A simple replacement for the user interface's canvas in tests. The positions and sizes of its children are in pixels.
#pragma once

#include "engine/draw/Renderer.h"

class TestOverlay : public Component, public IOverlay {
public:
    AUTHORED(Component)
    int OverlayOrder() const override { return 0; }
    void PaintOverlay(Painter&) override {}
};

// Registers the class in every test program that includes this file.
inline const auto TEST_OVERLAY = &ComponentClass::Of<TestOverlay>;
