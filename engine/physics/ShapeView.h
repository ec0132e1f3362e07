// For whoever builds a room: after `--set shapes=true` the outlines of all shapes are drawn over the scene. Touch
// shapes are pink, solid ones blue, triggers of either kind pale.
#pragma once

#include "engine/draw/Renderer.h"

class ShapeView : public Renderer {
public:
    AUTHORED(Renderer)

    static void ShowIfWanted();
    void Paint(Painter& painter) const override;

protected:
    Rect Extents() const override;
    Matrix Space() const override { return Matrix(1); }
};
