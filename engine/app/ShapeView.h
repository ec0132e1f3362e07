// For whoever builds a room, after `--set shapes=true`: outlines over the scene, and a line in the log for each finger
// that comes down. Touch shapes are pink, solid ones blue, triggers of either kind pale, and what the interface catches
// is green. The line names what lies under the finger and the components that take it:
//
//     Finger 0 at 640, 221 touches Swing/Picture. Taken by CameraMovement on Camera, ToySwing on Swing
//
// "No component is told of it" leaves out controllers that read `Touches` themselves, as the jumping game's does.
#pragma once

#include <string_view>

#include "engine/draw/Renderer.h"

struct Touch;

class ShapeView : public Renderer {
public:
    AUTHORED(Renderer)

    // For the frame loop, once the fingers of this frame have been given to the interface.
    static void ShowIfWanted();
    // For a game that hands out fingers by itself, in the frame in which they come down: `taker` got this one.
    static void AddTaker(const Touch& touch, const Component* taker);
    // The game hands out none now. The line says why if nothing else has taken the finger.
    static void SayWhyNoneTakes(const Touch& touch, std::string_view reason);

    void Paint(Painter& painter) const override;

protected:
    void OnCreate() override;
    void OnLateUpdate() override;
    Rect Extents() const override;
    Matrix Space() const override { return Matrix(1); }
};
