// A line through points of the world: a rope, a hose, a trail. Its width and colour go evenly from its start to its
// end; joints and ends are round.
#pragma once

#include <span>
#include <vector>

#include "engine/draw/Renderer.h"

class Line : public Renderer {
public:
    // May be called every frame.
    void SetPoints(std::span<const Vector3> points);
    const std::vector<Vector3>& Points() const { return points; }
    void SetPoint(int index, Vector3 point);

    float startWidth = 0.1f, endWidth = 0.1f;
    Color startColor, endColor;  // multiplied by the renderer's own
    bool isCurved = false;       // a soft curve through the points, so that a few of them make a hose

    void Paint(Painter& painter) const override;

    AUTHORED(Renderer, points, startWidth, endWidth, startColor, endColor, isCurved)

protected:
    Rect Extents() const override;
    Matrix Space() const override { return Matrix(1); }

private:
    struct Cut;
    std::vector<Cut> Cuts() const;

    std::vector<Vector3> points;
};
