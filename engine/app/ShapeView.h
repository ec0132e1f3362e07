// For whoever builds a room, after `--set shapes=true`: outlines over the scene, and a line in the log for each finger.
// Touch shapes are pink, solid ones blue, triggers of either kind pale, and what the interface catches is green.
#pragma once

#include "engine/draw/Renderer.h"

struct Touch;

class ShapeView : public Renderer {
public:
    AUTHORED(Renderer)

    static void ShowIfWanted();
    // For a game that decides by itself who gets a finger: logs what took it, "nobody" if that is none.
    static void LogTaker(const Touch& touch, const SceneObject* taker);

    void Paint(Painter& painter) const override;

protected:
    void OnCreate() override;
    Rect Extents() const override;
    Matrix Space() const override { return Matrix(1); }
};
