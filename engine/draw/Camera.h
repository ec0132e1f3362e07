// Sees a rectangle of the world and draws it into the window, or into a texture that keeps it. Depth neither hides nor
// shrinks anything. Screen points count from the lower left corner in pixels, their z from the camera into the world.
#pragma once

#include <memory>

#include "engine/draw/Painter.h"
#include "engine/scene/Component.h"
#include "engine/scene/Event.h"

enum class CameraClear { Never, Color };

class Camera : public Component {
public:
    // The one that shows the game; none while a scene has none. Ask anew after a change of scene.
    static Camera* Main();

    float halfHeight = 5;     // of what it sees, in units
    int order = 0;            // later ones draw over earlier ones
    std::vector<int> layers;  // none: all
    CameraClear clear = CameraClear::Color;
    Color background{0, 0, 0, 1};
    std::shared_ptr<Texture> target;  // none: the window
    bool onRequest = false;           // draws only when `Draw` is called
    AUTHORED(Component, halfHeight, order, layers, clear, background, onRequest)

    float Aspect() const;
    // What it sees, flat.
    Rect Sight() const;
    bool Draws(int layer) const;

    Vector3 ToScreen(Vector3 worldPoint) const;
    Vector3 ToWorld(Vector3 screenPoint) const;

    // Into its target, now.
    void Draw();
    Event<Camera&> OnDrawn;

    View TheView() const;
};
