// Sees a rectangle of the world and draws it into the window, or into a texture that keeps it. Depth only orders: it
// neither hides nor shrinks anything, and what stands beside or behind the camera is seen too. Screen points count in
// pixels from the lower left corner of what it draws into, their z from the camera into the world.
#pragma once

#include <memory>
#include <vector>

#include "engine/draw/Painter.h"
#include "engine/scene/Component.h"
#include "engine/scene/Event.h"

enum class CameraClear { Never, Color };

class Camera : public Component {
public:
    // The one that shows the game: tagged "MainCamera", or else the first that draws into the window. None while a
    // scene has none; ask anew after a change of scene.
    static Camera* Main();

    float halfHeight = 5;     // of what it sees, in units
    int order = 0;            // later ones draw over earlier ones
    std::vector<int> layers;  // that it draws; none: all
    CameraClear clear = CameraClear::Color;
    Color background{0, 0, 0, 1};
    bool onRequest = false;  // draws only when `Draw` is called
    AUTHORED(Component, halfHeight, order, layers, clear, background, onRequest)

    std::shared_ptr<Texture> target;  // none: the window

    float Aspect() const;
    // What it sees, flat.
    Rect Sight() const;
    bool Draws(int layer) const;

    Vector3 ToScreen(Vector3 worldPoint) const;
    Vector3 ToWorld(Vector3 screenPoint) const;

    // Into its target, now.
    void Draw();
    // After each drawing.
    Event<Camera&> OnDrawn;

private:
    Vector2 TargetSize() const;
    Matrix WorldToCamera() const;
    View TheView() const;

    bool isTelling = false;
};
