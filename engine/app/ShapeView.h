// A debugging aid for `--set shapes=true`. It outlines touch shapes in pink, solid shapes in blue (triggers are paler)
// and interface elements that catch touches in green. For each new touch it logs the object under the finger and the
// components that handle it:
//
//     Finger 0 at 640, 221 touches Swing/Picture. Taken by CameraMovement on Camera, ToySwing on Swing
//
// The log line "No component is told of it" may be wrong: it ignores controllers that read `Touches` themselves, such
// as that of the jumping game.
#pragma once

#include <string_view>

#include "engine/draw/Renderer.h"

struct Touch;

class ShapeView : public Renderer {
public:
    AUTHORED(Renderer)

    // Called by the frame loop after the pointer events of this frame.
    static void ShowIfWanted();
    // For code that distributes touches itself: call it in the frame in which the touch begins, for each component that
    // receives it.
    static void AddTaker(const Touch& touch, const Component* taker);
    // For code that distributes touches itself: the reason to log if no component handles the touch.
    static void SayWhyNoneTakes(const Touch& touch, std::string_view reason);

    void Paint(Painter& painter) const override;

protected:
    void OnCreate() override;
    void OnLateUpdate() override;
    Rect Extents() const override;
    Matrix Space() const override { return Matrix(1); }
};
