// Draws a rectangle of the world to the screen or into a texture. The projection is orthographic: z only decides the
// drawing order, and even objects behind the camera are visible. Screen positions are in pixels from the lower left
// corner of the target; their z is the distance in front of the camera.
#pragma once

#include <memory>
#include <vector>

#include "engine/draw/Painter.h"
#include "engine/scene/Component.h"
#include "engine/scene/Event.h"

enum class CameraClear { Never, Color };

class Camera : public Component {
public:
    // The camera that shows the game: the one tagged "MainCamera", or else the first that draws to the screen. Null if
    // the scene has none. Don't keep the pointer after a change of scene, which may destroy the camera.
    static Camera* Main();

    float halfHeight = 5;     // half the height of the visible rectangle, in units
    int order = 0;            // cameras with a higher number draw later, over the others
    std::vector<int> layers;  // the layers that it draws; empty: all
    CameraClear clear = CameraClear::Color;
    Color background{0, 0, 0, 1};
    bool onRequest = false;  // draws only when `Draw` is called
    AUTHORED(Component, halfHeight, order, layers, clear, background, onRequest)

    std::shared_ptr<Texture> target;  // null: the screen

    float Aspect() const;
    // The visible rectangle of the world.
    Rect Sight() const;
    bool Draws(int layer) const;

    Vector3 ToScreen(Vector3 worldPoint) const;
    Vector3 ToWorld(Vector3 screenPoint) const;

    // Draws into the target immediately.
    void Draw();
    // Raised after each call of `Draw`.
    Event<Camera&> OnDrawn;

private:
    Vector2 TargetSize() const;
    Matrix WorldToCamera() const;
    View TheView() const;

    bool isTelling = false;
};
