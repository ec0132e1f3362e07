// A line through several points of the world, such as a rope, a hose or a trail. Width and colour change evenly from
// start to end; joints and ends are round.
#pragma once

#include <span>
#include <vector>

#include "engine/draw/Renderer.h"

class Line : public Renderer {
public:
    // Fast enough to be called in every frame.
    void SetPoints(std::span<const Vector3> points);
    const std::vector<Vector3>& Points() const { return points; }
    void SetPoint(int index, Vector3 point);

    float startWidth = 0.1f, endWidth = 0.1f;
    Color startColor, endColor;  // multiplied by the renderer's colour
    bool isCurved = false;       // draws a smooth curve through the points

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
