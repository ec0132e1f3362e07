// Stands in for a canvas: what lies below it is measured in pixels.
#pragma once

#include "engine/draw/Renderer.h"

class TestOverlay : public Component, public IOverlay {
public:
    AUTHORED(Component)
    int OverlayOrder() const override { return 0; }
    void PaintOverlay(Painter&) override {}
};

// Known in every program of tests that includes it, not only in that of this folder.
inline const auto TEST_OVERLAY = &ComponentClass::Of<TestOverlay>;
