/*
 * Turns a camera into a view and converts points between the world and its target, which is a
 * texture or the screen. The conversions and `TheView` both derive from the object's position and
 * rotation, `halfHeight` and the target's size, so a change to one has to be made in the other.
 * `Draw` paints the stage with that view and then raises `OnDrawn`.
 */
#include "engine/draw/Camera.h"

#include <glm/gtc/matrix_transform.hpp>
#include <utility>

#include "engine/draw/Graphics.h"
#include "engine/draw/Screen.h"
#include "engine/draw/Stage.h"
#include "engine/scene/Scene.h"

Camera* Camera::Main() {
    Camera* first = nullptr;
    for (Camera* camera : Scene::FindAll<Camera>()) {
        if (!camera->IsRunning()) continue;
        // A running camera with the tag wins, even one that draws into a texture. Otherwise it is
        // the first running one without a target, or null.
        if (camera->Object()->HasTag("MainCamera")) return camera;
        if (!first && !camera->target) first = camera;
    }
    return first;
}

Vector2 Camera::TargetSize() const {
    return target ? Vector2(target->Width(), target->Height()) : Screen::Size();
}

float Camera::Aspect() const {
    const Vector2 size = TargetSize();
    return size.x / size.y;
}

bool Camera::Draws(int layer) const {
    return layers.empty() || std::find(layers.begin(), layers.end(), layer) != layers.end();
}

Matrix Camera::WorldToCamera() const {
    // Undoes the object's movement first and its turn second; for a unit quaternion, the conjugate
    // is the inverse. The object's scale has no effect.
    return glm::mat4_cast(glm::conjugate(Object()->Rotation())) * glm::translate(Matrix(1), -Object()->Position());
}

Rect Camera::Sight() const {
    const Vector3 center = Object()->Position();
    const Quaternion turn = Object()->Rotation();
    const Vector2 right = Vector2(turn * Vector3(halfHeight * Aspect(), 0, 0)),
                  up = Vector2(turn * Vector3(0, halfHeight, 0));
    // The upright box around the turned view. With `halfHeight` 5 and aspect 2, `reach` is (10, 5)
    // unturned and (5, 10) after a quarter turn.
    const Vector2 reach = glm::abs(right) + glm::abs(up);
    return {center.x - reach.x, center.y - reach.y, 2 * reach.x, 2 * reach.y};
}

static float PixelsPerUnit(const Camera& camera, Vector2 targetSize) {
    return targetSize.y / 2 / std::max(camera.halfHeight, 1e-6f);
}

Vector3 Camera::ToScreen(Vector3 worldPoint) const {
    const Vector2 size = TargetSize();
    const Vector3 seen = Vector3(WorldToCamera() * Vector4(worldPoint, 1));
    // On a target of 1920 by 1080 with `halfHeight` 5, a unit is 108 pixels, so a point one unit
    // above the centre lands on (960, 648).
    return {Vector2(seen) * PixelsPerUnit(*this, size) + size / 2.f, seen.z};
}

Vector3 Camera::ToWorld(Vector3 screenPoint) const {
    const Vector2 size = TargetSize();
    const Vector2 seen = (Vector2(screenPoint) - size / 2.f) / PixelsPerUnit(*this, size);
    // Takes `z` as `ToScreen` returns it, in front of or behind the camera in world units, so the
    // two undo each other.
    return Object()->Position() + Object()->Rotation() * Vector3(seen, screenPoint.z);
}

View Camera::TheView() const {
    const Vector2 size = TargetSize();
    const float height = std::max(halfHeight, 1e-6f);
    const Vector2 half{height * Aspect(), height};
    View view = View::Of(Rect::Between(-half, half), int(size.x), int(size.y));
    view.worldToClip = view.worldToClip * WorldToCamera();
    return view;
}

void Camera::Draw() {
    if (Graphics::Ready()) {
        Painter& painter = Graphics::ThePainter();
        painter.Begin(TheView(), target.get());
        if (clear == CameraClear::Color) painter.Clear(background);
        Stage::Paint(*this, painter);
        painter.End();
    }
    // A handler of `OnDrawn` may call `Draw` again, for example to read the result. Don't raise the event for that
    // second drawing, or the handler would be called without end.
    if (std::exchange(isTelling, true)) return;
    // The event is raised even if the graphics weren't ready and nothing was drawn.
    OnDrawn(*this);
    isTelling = false;
}
