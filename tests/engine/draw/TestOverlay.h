// Stands in for a canvas: what lies below it is measured in pixels.
#pragma once

#include "engine/draw/Renderer.h"

class TestOverlay : public Component, public IOverlay {
public:
    AUTHORED(Component)
    int OverlayOrder() const override { return 0; }
    void PaintOverlay(Painter&) override {}
};
