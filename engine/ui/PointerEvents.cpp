/*
 * Turns touches and the mouse into calls of the handlers on scene objects. `Dispatch` removes
 * outdated presses, follows each touch and finally the mouse. When a touch begins, `Press` decides
 * which objects will receive its release, click and drag; `Drag` and `Release` then work with that
 * record, wherever the finger goes. Records of presses and hovers stay in `pointing` from one call
 * to the next. Handlers may hide or destroy objects and change these lists, so the code works on
 * copies and checks each target right before calling it.
 */
#include "engine/ui/PointerEvents.h"

#include <algorithm>
#include <utility>

#include "engine/draw/Camera.h"
#include "engine/physics/TouchShape.h"
#include "engine/scene/Event.h"
#include "engine/scene/Lives.h"
#include "engine/scene/SceneObject.h"
#include "engine/system/PerRun.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/Touches.h"

namespace {

// The objects that receive the release, the click and the drag of one press. They are `Ref`s, because handlers may
// destroy them.
struct Pressing {
    int64_t press = 0;
    Ref<SceneObject> releases, clicks, drags;
    // The position farthest from the start so far, not a distance.
    Vector2 farthest{0};
    bool dragging = false;
};

// The nearest object that handles entering can differ from the nearest one that handles leaving,
// so both are remembered.
struct Hovering {
    int64_t finger = 0;
    Ref<SceneObject> entered, left;
};

struct Pointing {
    std::vector<Pressing> presses;
    std::vector<Hovering> hovers;
    // In pixels. A movement of exactly this length doesn't start a drag yet.
    float dragThreshold = 8;
};

PerRun<Pointing> pointing;

// The list is complete before the first handler is called, so handlers may add or remove
// components.
template <class Handler>
std::vector<Ref<Component>> HandlersOn(const SceneObject& object) {
    std::vector<Ref<Component>> handlers;
    for (Component* component : object.Components())
        if (component->IsRunning() && ComponentAs<Handler>(component)) handlers.push_back(component);
    return handlers;
}

// Begins with the object itself and climbs. Returns null if no object on the way up has a running
// handler, or if it is given null.
template <class Handler>
SceneObject* NearestHandler(SceneObject* object) {
    while (object && HandlersOn<Handler>(*object).empty()) object = object->Parent();
    return object;
}

template <class Handler>
void Send(SceneObject* object, void (Handler::*method)(const PointerEvent&), const PointerEvent& event) {
    // Callers rely on this check and pass null when there is no receiver.
    if (!object || !object->IsShown()) return;
    for (const Ref<Component>& component : HandlersOn<Handler>(*object)) {
        // An earlier handler in this loop may have destroyed this component or switched it off.
        if (!component || !component->IsRunning()) continue;
        const RunningComponent running(component);
        // An exception is only logged, so that the remaining handlers and touches still get their
        // events.
        try {
            (ComponentAs<Handler>(component)->*method)(event);
        } catch (...) {
            LogHandlerException(object->Path());
        }
    }
}

// The frontmost touch shape under a pixel of the main camera.
SceneObject* ShapeUnder(Vector2 pixel) {
    const Camera* camera = Camera::Main();
    if (!camera) return nullptr;
    const FoundShapes shapes = TouchShape::FindAt(Vector2(camera->ToWorld({pixel, 0})));
    return shapes.empty() ? nullptr : shapes.Front()->Object();
}

PointerEvent EventOf(int64_t finger, Vector2 position, Vector2 startPosition, Vector2 delta) {
    const Camera* camera = Camera::Main();
    return {finger, position, startPosition, position, delta, camera ? camera->ToWorld({position, 0}) : Vector3(0)};
}

void Hover(int64_t finger, SceneObject* under, const PointerEvent& event) {
    auto hovering = std::ranges::find(pointing->hovers, finger, &Hovering::finger);
    if (hovering == pointing->hovers.end()) {
        if (!under) return;
        hovering = pointing->hovers.insert(hovering, {finger, nullptr, nullptr});
    }
    SceneObject* enters = NearestHandler<IPointerEnterHandler>(under);
    SceneObject* leaves = NearestHandler<IPointerExitHandler>(under);
    // The new state is stored before any handler runs, because a handler could invalidate
    // `hovering`. Moving between two parts of the same button finds the same handlers and sends
    // nothing.
    Hovering before = *hovering;
    *hovering = {finger, enters, leaves};
    if (before.left != leaves) Send(before.left, &IPointerExitHandler::OnPointerExit, event);
    if (before.entered != enters) Send(enters, &IPointerEnterHandler::OnPointerEnter, event);
}

void Press(const Touch& touch, SceneObject* under, const PointerEvent& event) {
    // The object that receives the press also receives the release. Only without such an object is
    // a handler for the release sought separately.
    SceneObject* pressed = NearestHandler<IPointerDownHandler>(under);
    Pressing pressing{.press = touch.press,
                      .releases = pressed ? pressed : NearestHandler<IPointerUpHandler>(under),
                      .clicks = NearestHandler<IPointerClickHandler>(under),
                      .drags = NearestHandler<IDragHandler>(under),
                      .farthest = touch.position};
    // Listed before the handlers run, so that `DropClick` already finds the press when one of them
    // calls it.
    pointing->presses.push_back(pressing);
    Send(pressing.drags, &IDragHandler::OnMayDrag, event);
    Send(pressed, &IPointerDownHandler::OnPointerDown, event);
}

void Drag(Pressing& pressing, const PointerEvent& event) {
    if (!pressing.drags || event.delta == Vector2(0)) return;
    if (!pressing.dragging) {
        if (glm::distance(event.position, event.startPosition) <= pointing->dragThreshold) return;
        pressing.dragging = true;
        // Once a drag begins, other objects lose the press. When a list starts to scroll under a
        // finger on a button, the button is released immediately and isn't clicked.
        if (pressing.clicks != pressing.drags) pressing.clicks = nullptr;
        // Clearing the target here keeps `Release` from sending a second `OnPointerUp`.
        if (pressing.releases != pressing.drags)
            Send(std::exchange(pressing.releases, nullptr), &IPointerUpHandler::OnPointerUp, event);
        Send(pressing.drags, &IDragHandler::OnBeginDrag, event);
    }
    Send(pressing.drags, &IDragHandler::OnDrag, event);
}

// A button that has shrunk under the finger returns to its own size in OnPointerUp. Determine the clicked object after
// that call, else a click on the button's edge wouldn't count.
void Release(const Pressing& pressing, bool cancelled, const PointerEvent& event) {
    Send(pressing.releases, &IPointerUpHandler::OnPointerUp, event);
    const Ref<SceneObject> clicked =
        cancelled ? nullptr : NearestHandler<IPointerClickHandler>(Pointers::Under(event.position));
    // The click counts only if the finger is lifted over the object chosen at the start. If both
    // are null, `Send` does nothing.
    if (clicked == pressing.clicks) Send(clicked, &IPointerClickHandler::OnPointerClick, event);
    if (pressing.dragging) Send(pressing.drags, &IDragHandler::OnEndDrag, event);
}

// A target hidden during the press is dropped for good, even if it is shown again before the
// finger is lifted.
void ForgetHidden(Pressing& pressing) {
    for (Ref<SceneObject>* target : {&pressing.releases, &pressing.clicks, &pressing.drags})
        if (*target && !(*target)->IsShown()) *target = nullptr;
}

void Follow(const Touch& touch) {
    SceneObject* under = Pointers::Under(touch.position);
    PointerEvent event = EventOf(touch.finger, touch.position, touch.startPosition, touch.delta);
    Hover(touch.finger, under, event);
    // Searches again, because the handlers called by `Hover` may have changed what is under the
    // finger.
    if (touch.phase == TouchPhase::Began) Press(touch, Pointers::Under(touch.position), event);

    // Take the press out of the list first: a handler may change the list, which would invalidate `found`.
    const auto found = std::ranges::find(pointing->presses, touch.press, &Pressing::press);
    if (found == pointing->presses.end()) return;
    Pressing pressing = *found;
    pointing->presses.erase(found);
    const auto distance = [&](Vector2 to) { return glm::distance(touch.startPosition, to); };
    // After moving from (0, 0) to (30, 0) and back to (2, 0), this is still (30, 0).
    event.farthest = pressing.farthest = std::ranges::max(pressing.farthest, touch.position, {}, distance);
    ForgetHidden(pressing);
    if (touch.phase != TouchPhase::Began) Drag(pressing, event);
    if (touch.phase != TouchPhase::Ended) return pointing->presses.push_back(pressing);

    Release(pressing, touch.cancelled, event);
    // A lifted finger no longer hovers over anything, but the mouse stays where it is.
    const bool isMouseOver = touch.finger == Touches::MOUSE && Touches::Mouse();
    if (!isMouseOver) Hover(touch.finger, nullptr, event);
}

void FollowMouse() {
    const auto mouse = Touches::Mouse();
    const bool isPressed =
        std::ranges::any_of(Touches::All(), [](auto& touch) { return touch.finger == Touches::MOUSE; });
    // While pressed, the mouse is one of the touches, and `Follow` has already handled its
    // hovering.
    if (isPressed) return;
    if (!mouse) return Hover(Touches::MOUSE, nullptr, {});
    SceneObject* under = Pointers::Under(*mouse);
    Hover(Touches::MOUSE, under, EventOf(Touches::MOUSE, *mouse, *mouse, Vector2(0)));
    if (Touches::Wheel() != Vector2(0))
        Send(NearestHandler<IWheelHandler>(under), &IWheelHandler::OnWheel,
             EventOf(Touches::MOUSE, *mouse, *mouse, Touches::Wheel()));
}

// Searches in reverse drawing order: later children first, then their parents.
void CollectAt(Vector2 pixel, SceneObject& object, std::vector<SceneObject*>& found) {
    if (!object.IsShown()) return;
    const Clip* clip = object.Get<Clip>();
    Rectangle* area = clip && clip->IsRunning() ? object.Get<Rectangle>() : nullptr;
    // A clip limits only the children, as in `PaintTree`; the object's own graphic can still be
    // hit outside it.
    if (!area || area->Covers(pixel)) {
        const std::vector<SceneObject*>& children = object.Children();
        for (size_t i = children.size(); i-- > 0;) CollectAt(pixel, *children[i], found);
    }
    const Graphic* graphic = object.Get<Graphic>();
    if (graphic && graphic->Catches(pixel)) found.push_back(&object);
}

}  // namespace

std::vector<SceneObject*> Pointers::ObjectsAt(Vector2 pixel, std::span<Canvas* const> canvases) {
    const std::vector<Canvas*> all = Canvas::All();
    std::vector<SceneObject*> found;
    // Canvases drawn last are in front and come first in the result. An empty `canvases` means all
    // of them.
    for (size_t i = all.size(); i-- > 0;)
        if (canvases.empty() || std::ranges::count(canvases, all[i])) CollectAt(pixel, *all[i]->Object(), found);
    return found;
}

SceneObject* Pointers::Under(Vector2 pixel) {
    const std::vector<SceneObject*> found = ObjectsAt(pixel);
    // Shapes in the scene are reached only where no graphic catches the touch.
    return found.empty() ? ShapeUnder(pixel) : found.front();
}

void Pointers::DropClick(int64_t press) {
    // The press stays in the list, so its release and drag still arrive.
    for (Pressing& pressing : pointing->presses)
        if (pressing.press == press) pressing.clicks = nullptr;
}

float Pointers::DragThreshold() {
    return pointing->dragThreshold;
}
// Also applies to presses that have begun but aren't dragging yet, because `Drag` reads the value
// each time.
void Pointers::SetDragThreshold(float pixels) {
    pointing->dragThreshold = pixels;
}

void Pointers::Dispatch() {
    // `Follow` only sees existing touches, so a press whose touch is gone would otherwise stay in
    // the list.
    std::erase_if(pointing->presses, [](const Pressing& pressing) { return !Touches::Find(pressing.press); });
    const std::vector<Touch> touches(Touches::All().begin(), Touches::All().end());
    for (const Touch& touch : touches) Follow(touch);
    FollowMouse();
}
