/*
 * Turns pointer events or touches into calls for derived classes, and moves objects that are
 * dragged. In `DraggableObject`, `BeginDragging` notes where the object was grabbed, `OnUpdate`
 * then follows the finger each frame, and after `EndDragging` it moves the object back until
 * `OnItemReturned` is raised. `Dragging` instead moves its own object with the finger and lets a
 * spring pull the body.
 */
#include "game/core/touch/InteractiveObject.h"

#include "engine/draw/Screen.h"
#include "engine/physics/Spring.h"
#include "engine/scene/Maths.h"
#include "engine/system/Clock.h"
#include "game/core/touch/InputManager.h"

// --- InteractiveObject

void InteractiveObject::OnPointerDown(const PointerEvent& event) {
    if (detectType == InteractionDetectType::PointerEvent) OnTouchBegin(event.worldPosition);
}
void InteractiveObject::OnPointerUp(const PointerEvent& event) {
    if (detectType == InteractionDetectType::PointerEvent) OnTouchEnd(event.worldPosition);
}
void InteractiveObject::OnPointerClick(const PointerEvent& event) {
    if (detectType == InteractionDetectType::PointerEvent) OnClick(event.worldPosition);
}

// In this mode only the beginning of a touch is reported. Derived classes can follow the rest
// through `vemraTouch`.
void InteractiveObject::OnTouch(const TouchRef& touch) {
    if (detectType != InteractionDetectType::VemraTouch) return;
    vemraTouch = touch;
    OnTouchBegin(touch->pos);
}

bool InteractiveObject::ContainsPoint(Vector2 screenPoint) const {
    const Camera* camera = Camera::Main();
    if (!camera) return false;
    const Vector3 point = camera->ToWorld(Vector3(screenPoint, 0));
    return std::ranges::any_of(Object()->GetAll<TouchShape>(),
                               [&](const TouchShape* shape) { return shape->Contains(point); });
}

TouchShape* InteractiveObject::GetBiggestCollider() const {
    const auto shapes = Object()->GetAll<TouchShape>();
    // Only the width counts: a shape 3 wide and 1 high beats one 2 wide and 5 high.
    return *std::ranges::max_element(shapes, {}, [](const TouchShape* shape) { return shape->Bounds().width; });
}

// --- DraggableObject

void DraggableObject::OnCreate() {
    initPos = Object()->Position();
    // Decided once, so a `returnSpeed` that is raised above 0 later doesn't make the object
    // return.
    returnOnRelease = returnSpeed > 0;
}

void DraggableObject::OnTouch(const TouchRef& touch) {
    if (!canTouch || !draggingEnabled || detectType != InteractionDetectType::VemraTouch) return;
    vemraTouch = touch;
    BeginDragging(touch->pos);
}
void DraggableObject::OnTouchBegin(Vector3 point) {
    if (canTouch && draggingEnabled && detectType == InteractionDetectType::PointerEvent) BeginDragging(point);
}
void DraggableObject::OnTouchEnd(Vector3) {
    if (isDragging && detectType == InteractionDetectType::PointerEvent) EndDragging();
}

void DraggableObject::OnUpdate() {
    if (isDragging) {
        // Switching `draggingEnabled` off during a drag makes the object stand still here, but
        // doesn't end the drag.
        if (!draggingEnabled) return;
        Vector3 finger;
        // Touches from InputManager don't call `OnTouchEnd`, so for them a drag ends here, once
        // there is no finger left.
        InputManager::GetTouch(finger) ? HandleDragging(finger) : EndDragging();
    } else if (returnOnRelease && !isReturned) {
        HandleReturnBack();
    }
}

void DraggableObject::BeginDragging(Vector3 point) {
    isReturned = false;
    isDragging = true;
    // Keeps the grabbed point under the finger instead of centring the object on it. An object at
    // x = 5 touched at x = 7 gets an offset of 2, so a finger at x = 10 puts it at x = 8.
    offset = point - Object()->Position();
}

void DraggableObject::EndDragging() {
    isDragging = false;
}

void DraggableObject::HandleDragging(Vector3 screenPoint) {
    const Camera* camera = Camera::Main();
    if (!camera) return;
    const Vector3 point = camera->ToWorld(screenPoint);
    // The depth always comes from `initPos`, whatever z the converted point has.
    Object()->SetPosition({point.x - offset.x, point.y - offset.y, initPos.z});
}

void DraggableObject::HandleReturnBack() {
    // The object is back when its squared distance to its original position is below this.
    constexpr float CLOSE_ENOUGH = 0.8f;
    const Vector3 next = Maths::MoveTowards(Object()->Position(), initPos, returnSpeed * Clock::DeltaTime());
    Object()->SetPosition(next);
    const Vector3 rest = initPos - next;
    // At a distance of 0.9 the square is 0.81 and the flight goes on; at 0.8 it is 0.64 and the
    // object snaps into place.
    if (glm::dot(rest, rest) > CLOSE_ENOUGH) return;
    Object()->SetPosition(initPos);
    // Set before the event, so that handlers already see `IsReturned` as true and the next update
    // doesn't raise it again.
    isReturned = true;
    OnItemReturned();
}

void DraggableObject::OnPause(bool paused) {
    if (paused && isDragging) EndDragging();
}
void DraggableObject::OnFocus(bool focused) {
    if (!focused && isDragging) EndDragging();
}

// --- DragThreshold and Dragging

void DragThreshold::OnCreate() {
    UpdatePixelDrag(Screen::DotsPerInch());
}

void DragThreshold::UpdatePixelDrag(float screenDpi) {
    // With the default values, a screen with 250 dots per inch gets 8 * 250 / 100 = 20 pixels. The
    // threshold applies to all pointers, not just to this object.
    Pointers::SetDragThreshold(Maths::RoundHalfToEven(referencePixelDrag * screenDpi / float(referenceDPI)));
}

// The spring is optional. `touch` must be set whenever `isDragging` is true, since `OnUpdate`
// reads it without a check.
void Dragging::dragObject(MovingBody* body, const TouchRef& newTouch) {
    if (auto* band = Get<Spring>()) band->body = body;
    touch = newTouch;
    isDragging = true;
}

void Dragging::stopDragging() {
    if (auto* band = Get<Spring>()) band->body = nullptr;
    isDragging = false;
}

// The projection is orthographic, so a finger has the same x and y at every depth.
void Dragging::OnUpdate() {
    const Camera* camera = Camera::Main();
    if (!isDragging || !camera) return;
    // InputManager keeps the shared touch up to date, so this is the finger's latest position.
    // Following it ends only with `stopDragging`.
    const Vector3 point = camera->ToWorld(Vector3(touch->touch.position, 0));
    Object()->SetPosition({point.x, point.y, z});
}
