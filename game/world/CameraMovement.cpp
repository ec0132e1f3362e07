#include "game/world/CameraMovement.h"

#include "engine/scene/Maths.h"
#include "engine/scene/Tween.h"
#include "engine/system/Clock.h"
#include "game/core/popups/PopupsManager.h"
#include "game/world/BaseRoomController.h"

namespace {
constexpr float DEFAULT_FOLLOW_TIME = 0.13f;  // roughly the seconds by which the camera lags behind a moving target
constexpr float SMALLEST_ZOOM = 0.1f;         // smaller differences in zoom or height are ignored
}  // namespace

void CameraMovement::OnCreate() {
    Singleton::OnCreate();
    initY = Object()->Position().y;
    initOrthSize = cameraToMove->halfHeight;
    aspect = cameraToMove->Aspect();
}

// Keeps the view inside the room. If the room is narrower than the view, the room is centred.
float CameraMovement::ClampX(float x, float halfWidth) const {
    const bool isRoom = BaseRoomController::IsPresent();
    if (!isRoom && (!roomLeftPoint || !roomRightPoint)) return x;
    const float left = isRoom ? -BaseRoomController::RoomWidthLeft() : roomLeftPoint->Position().x;
    const float right = isRoom ? BaseRoomController::RoomWidthRight() : roomRightPoint->Position().x;
    if (right - left <= 2 * halfWidth) return (left + right) / 2;
    return std::clamp(x, left + halfWidth, right - halfWidth);
}

// --- Scrolling with a finger

void CameraMovement::BeginDragging(const TouchRef& newTouch) {
    if (!draggingAllowed || isMovingTransition || PopupsManager::HasActivePopup()) return;
    touch = newTouch;
    dragging = true;
    lastX = touch->pos.x - Object()->Position().x;
}

void CameraMovement::ClearTouch() {
    touch = nullptr;
    dragging = false;
}

void CameraMovement::OnUpdate() {
    // If the window has become wider, the view may extend beyond a wall. `MovePosition(0)` moves it back into the room.
    if (cameraToMove->Aspect() > aspect) MovePosition(0);
    aspect = cameraToMove->Aspect();
    if (isZoomingToTarget || isFollowing || !dragging || isMovingTransition || !touch) return;
    const Vector3 finger = cameraToMove->ToWorld(touch->screenPos);
    const float x = finger.x - Object()->Position().x;
    MovePosition(lastX - x);
    lastX = x;
    if (touch->HasEnded()) ClearTouch();
}

float CameraMovement::MovePosition(float dx) {
    if (isMovingTransition) return 0;
    Object()->SetX(ClampX(Object()->Position().x + dx, CamHalfWidth()));
    return dx;
}

// --- Following an object

bool CameraMovement::IsFollowing() {
    return Instance() && Instance()->isFollowing;
}

void CameraMovement::FollowObject(SceneObject* target, float zoomMultiplier, float zoomTime, float reachTime,
                                  bool moveWithZoom) {
    if (!Instance()) return;
    const float size = Instance()->initOrthSize / zoomMultiplier;
    // `moveWithZoom` lets the camera move only while it zooms. So ignore it if there is nothing to zoom, else the
    // camera would never reach the target.
    const bool isZoom = std::abs(size - Instance()->cameraToMove->halfHeight) > SMALLEST_ZOOM;
    Instance()->Follow(target, reachTime, moveWithZoom && isZoom);
    Instance()->Zoom(size, zoomTime);
}

void CameraMovement::Follow(SceneObject* target, float reachTime, bool withZoom) {
    CancelTweens();
    followTarget = target;
    moveWithZoom = withZoom;
    isFollowing = true;
    currentSmoothTime = reachTime;
    reachedPosition = false;
    currentVelocity = Vector3(0);
}

void CameraMovement::OnFixedUpdate() {
    if (!isFollowing || moveWithZoom) return;
    if (!followTarget) return StopFollowing(1);
    const Vector3 position = Object()->Position(), goal = followTarget->Position();
    PlaceAt(Maths::SmoothDamp(position, goal, currentVelocity, currentSmoothTime, Clock::DeltaTime()));
    const Vector2 offset = Vector2(goal) - Vector2(position);
    if (reachedPosition || glm::dot(offset, offset) > 0.2f) return;
    reachedPosition = true;
    currentSmoothTime = DEFAULT_FOLLOW_TIME;
}

void CameraMovement::PlaceAt(Vector3 target) {
    Object()->SetPosition({ClampX(target.x, CamHalfWidth()), ClampY(target.y), Object()->Position().z});
}

// Keeps the view between the room's lowest and highest point. If the whole height is visible, the camera stays at its
// initial height.
float CameraMovement::ClampY(float y) const {
    if (!roomLowestPoint || !roomHighestPoint) return y;
    const float half = cameraToMove->halfHeight;
    const float lowest = roomLowestPoint->Position().y + half, highest = roomHighestPoint->Position().y - half;
    return lowest < highest ? std::clamp(y, lowest, highest) : initY;
}

void CameraMovement::StopFollowingObject(float zoomTime) {
    if (Instance()) Instance()->StopFollowing(zoomTime);
}

void CameraMovement::StopFollowing(float zoomTime) {
    CancelTweens();
    followTarget = nullptr;
    isFollowing = false;
    ClearTouch();
    if (std::abs(Object()->Position().y - initY) > SMALLEST_ZOOM)
        Tween::MoveY(Object(), initY, 1,
                     {.ease = Ease::InSine, .step = [this](float) { PlaceAt(Object()->Position()); }});
    Zoom(initOrthSize, zoomTime, Ease::InSine);
    isZoomingToTarget = false;  // lets the player scroll while the camera zooms out
}

void CameraMovement::MultiplyZoom(float zoomMultiplier, float zoomTime) {
    if (Instance()) ZoomTo(Instance()->initOrthSize / zoomMultiplier, zoomTime);
}

void CameraMovement::ZoomTo(float halfHeight, float zoomTime) {
    if (!Instance()) return;
    Instance()->CancelTweens();
    Instance()->Zoom(halfHeight, zoomTime);
}

void CameraMovement::Zoom(float halfHeight, float time, Ease ease) {
    const float from = cameraToMove->halfHeight, change = halfHeight - from;
    if (std::abs(change) <= SMALLEST_ZOOM) return;
    isZoomingToTarget = true;
    startZoomPos = Object()->Position();
    const auto step = [this, from, change](float size) { ZoomStep(size, (size - from) / change); };
    const auto end = [this] { moveWithZoom = isZoomingToTarget = false; };
    Tween::Value(this, from, halfHeight, time, step, {.ease = ease, .then = end});
}

// `share` is the progress of the zoom, from 0 to 1. With `moveWithZoom`, it is also the progress of the movement to the
// target.
void CameraMovement::ZoomStep(float halfHeight, float share) {
    cameraToMove->halfHeight = halfHeight;
    const bool isOnItsWay = moveWithZoom && followTarget;
    PlaceAt(isOnItsWay ? Maths::Lerp(startZoomPos, followTarget->Position(), share) : Object()->Position());
}

// Also resets the flags of the cancelled movements. If one stayed set, the player could never scroll again.
void CameraMovement::CancelTweens() {
    Tween::Cancel(Object());
    isMovingTransition = isZoomingToTarget = moveWithZoom = false;
}

// --- Moving to a position

void CameraMovement::SetPosition(float x, bool clamp) {
    if (Instance()) Instance()->Object()->SetX(clamp ? Instance()->ClampX(x, Instance()->CamHalfWidth()) : x);
}

void CameraMovement::MoveCameraTo(float x, float time, Callback onComplete, bool clamp) {
    if (isMovingTransition) return onComplete ? onComplete() : void();
    if (clamp) x = ClampX(x, CamHalfWidth());
    const float room = BaseRoomController::RoomWidthLeft() + BaseRoomController::RoomWidthRight() - 2;
    const float duration = room <= 0 ? time : std::abs(Object()->Position().x - x) / room * time;
    isMovingTransition = true;
    Tween::MoveX(Object(), x, duration, {.ease = Ease::InOutSine, .then = [this, onComplete] {
                                             isMovingTransition = false;
                                             if (onComplete) onComplete();
                                         }});
}
