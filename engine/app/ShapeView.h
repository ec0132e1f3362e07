// A debugging aid for `--set shapes=true`. It outlines touch shapes in pink, solid shapes in blue (triggers are paler)
// and interface elements that catch touches in green. For each new touch it logs the object under the finger and the
// components that handle it:
//
//     Finger 0 at 640, 221 touches Swing/Picture. Taken by CameraMovement on Camera, ToySwing on Swing
//
// The log line "No component is told of it" may be wrong: it ignores controllers that read `Touches` themselves, such
// as that of the jumping game.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/draw/Renderer.h"

struct Touch;

class ShapeView : public Renderer {
public:
    AUTHORED(Renderer)

    // Called by the frame loop: finds the components that get pointer events for the touches that begin in this frame.
    static void ListNewTouches();
    // With `--set shapes=true`, outlines everything that can be touched, and logs which components handle new touches.
    static void ShowIfWanted();
    // Adds the component to those that handle a new touch. Only needed for components that get touches without pointer
    // events. Call it in the touch's first frame.
    static void AddTaker(const Touch& touch, const Component* taker);
    // The paths of the objects whose components handle a touch that began in the last frame.
    static std::vector<std::string> TakersOf(const Touch& touch);
    // Adds a reason to the log line of a touch that no component handles.
    static void SayWhyNoneTakes(const Touch& touch, std::string_view reason);

    void Paint(Painter& painter) const override;

protected:
    void OnCreate() override;
    void OnLateUpdate() override;
    Rect Extents() const override;
    Matrix Space() const override { return Matrix(1); }
};
