/*
 * Sizes each canvas to the window and paints the object tree below it. `Hang` derives the
 * rectangle, scale and position from the screen. `FollowScreen` compares the screen with the size
 * stored at its last change and settles all canvases before it raises `OnResized`, so handlers
 * already see the new sizes. `PaintTree` nests fades and clips around whole subtrees.
 */
#include "engine/ui/Canvas.h"

#include <algorithm>

#include "engine/draw/Screen.h"
#include "engine/scene/Scene.h"
#include "engine/system/PerRun.h"

namespace {
PerRun<Vector2> screenSize{Vector2(0)};
}  // namespace

float Canvas::Scale() const {
    return scaled ? float(Screen::Width()) / WIDTH : 1;
}

void Canvas::Hang() {
    // In a window 1024 pixels wide, the scale is 0.5 and the width 1024 / 0.5 = 2048 units.
    const Vector2 units = Screen::Size() / Scale();
    anchorMin = Vector2(0);
    anchorMax = Vector2(1);
    hanging = {true, 0, {0, 0, units.x, units.y}};
    Object()->SetLocalScale(Scale());
    Object()->SetPosition({Screen::Size() * pivot, 0});
}

std::vector<Canvas*> Canvas::All() {
    std::vector<Canvas*> all = Scene::FindAll<Canvas>();
    std::ranges::stable_sort(all, {}, &Canvas::order);
    return all;
}

void Canvas::FollowScreen() {
    if (*screenSize == Screen::Size()) return;
    // The stored size starts at zero, so the first call settles the canvases without reporting a
    // change.
    const bool first = *screenSize == Vector2(0);
    screenSize = Screen::Size();
    for (Canvas* canvas : Scene::FindAll<Canvas>(true)) canvas->Settle();
    if (!first) OnResized();
}

void Canvas::PaintOverlay(Painter& painter) {
    PaintTree(painter, *Object());
}

// Draws an object and then its children from first to last, so that later ones cover earlier ones.
void Canvas::PaintTree(Painter& painter, const SceneObject& object) {
    if (!object.IsShown() || object.LocalScale().x == 0 || object.LocalScale().y == 0) return;
    const CanvasGroup* group = object.Get<CanvasGroup>();
    const bool fades = group && group->IsOn() && group->alpha < 1;
    if (fades && group->alpha <= 0) return;
    if (fades) painter.PushFade(group->alpha);

    for (Component* component : object.Components()) {
        const Renderer* renderer = ComponentAs<Renderer>(component);
        if (renderer && renderer->IsRunning() && renderer->IsPainted()) renderer->Paint(painter);
    }

    const Clip* clip = object.Get<Clip>();
    Rectangle* area = clip && clip->IsRunning() ? object.Get<Rectangle>() : nullptr;
    // Pushed after the object's own renderers have painted, so only its children are clipped.
    if (area) painter.PushClip(area->Bounds());
    for (const SceneObject* child : object.Children()) PaintTree(painter, *child);
    if (area) painter.PopClip();

    if (fades) painter.PopFade();
}

bool CanvasGroup::AllowsUse(const SceneObject& object) {
    // The search starts at the object itself. One group that isn't interactive is enough, whatever
    // the groups below it say.
    for (const SceneObject* above = &object; above; above = above->Parent())
        if (const CanvasGroup* group = above->Get<CanvasGroup>(); group && group->IsOn() && !group->interactive)
            return false;
    return true;
}
