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

// Aims at the object's own sprite if it is visible, else at the first visible sprite of its children.
std::optional<Vector2> Aim::At(const SceneObject& object) {
    if (!object.IsShown()) return {};
    const auto renderers = object.GetAllInChildren<Renderer>();
    for (const Renderer* renderer : renderers) {
        if (!renderer->IsOn()) continue;
        const auto area = OnScreen(*renderer);
        if (const auto middle = area ? MiddleOfVisiblePart(*area) : std::nullopt) return middle;
    }
    // An object without a sprite may still have a touch shape, so aim at the object's position.
    if (!renderers.empty() || !Camera::Main()) return {};
    return MiddleOfVisiblePart(
        {Camera::Main()->ToScreen(object.Position()).x, Camera::Main()->ToScreen(object.Position()).y});
}
