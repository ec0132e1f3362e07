#include "engine/app/Aim.h"

#include "engine/draw/Camera.h"
#include "engine/draw/Renderer.h"
#include "engine/draw/Screen.h"
#include "engine/scene/Scene.h"

SceneObject* Aim::Find(std::string_view pathOrName) {
    SceneObject* object = Scene::FindByName(pathOrName);
    return object ? object : Scene::FindByPath(pathOrName);
}

static std::optional<Rect> OnScreen(const Renderer& renderer) {
    const Rect bounds = renderer.Bounds();
    if (renderer.GetInParents<IOverlay>()) return bounds;
    const Camera* camera = Camera::Main();
    if (!camera) return {};
    return Rect::Between(Vector2(camera->ToScreen(Vector3(bounds.Min(), 0))),
                         Vector2(camera->ToScreen(Vector3(bounds.Max(), 0))));
}

static std::optional<Vector2> MiddleOfVisiblePart(const Rect& area) {
    const Vector2 min = glm::max(area.Min(), Vector2(0)), max = glm::min(area.Max(), Screen::Size());
    if (min.x > max.x || min.y > max.y) return {};
    return (min + max) / 2.f;
}

// Returns the pixel that a written visit must touch to tap this object: on its own sprite if that is visible, else on
// the first visible sprite of its children.
std::optional<Vector2> Aim::At(const SceneObject& object) {
    if (!object.IsShown()) return {};
    const auto renderers = object.GetAllInChildren<Renderer>();
    for (const Renderer* renderer : renderers) {
        if (!renderer->IsOn()) continue;
        const auto area = OnScreen(*renderer);
        if (const auto middle = area ? MiddleOfVisiblePart(*area) : std::nullopt) return middle;
    }
    if (!renderers.empty() || !Camera::Main()) return {};
    // An object without a sprite may still react to touches, so aim at its position.
    return MiddleOfVisiblePart(
        {Camera::Main()->ToScreen(object.Position()).x, Camera::Main()->ToScreen(object.Position()).y});
}
