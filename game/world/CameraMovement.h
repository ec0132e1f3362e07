// Moves the camera through a room that is wider than the window: the player scrolls, or the camera follows an object or
// moves to a position. The view never extends beyond the walls.
#pragma once

#include "game/core/flow/Singleton.h"
#include "game/core/touch/InputManager.h"

class CameraMovement : public Singleton<CameraMovement>, public ICameraMover {
public:
    Needed<Camera> cameraToMove;
    Ref<SceneObject> roomLowestPoint, roomHighestPoint;  // vertical limits of the view
    Ref<SceneObject> roomLeftPoint, roomRightPoint;  // horizontal limits of the view, used without a room controller
    AUTHORED(Singleton, cameraToMove, roomLowestPoint, roomHighestPoint, roomLeftPoint, roomRightPoint)

    using Callback = std::function<void()>;

    // --- Scrolling with a finger
    void BeginDragging(const TouchRef& touch) override;
    bool IsDragging() const override { return dragging; }
    void ClearTouch();
    void DraggingAllowed(bool allowed) { draggingAllowed = allowed; }
    void DisableDragging() { DraggingAllowed(false); }
    void EnableDragging() { DraggingAllowed(true); }
    // Moves the camera by `dx` units, for example while a pet is held at the edge of the screen. Returns `dx`, or 0 if
    // the camera is already moving to a position.
    float MovePosition(float dx);

    // --- Following an object. With `moveWithZoom`, the camera reaches the object at the end of the zoom.
    static bool IsFollowing();
    // True while the game moves the camera and the player can't scroll.
    bool IsLed() const { return isFollowing || isMovingTransition; }
    static void FollowObject(SceneObject* target, float zoomMultiplier, float zoomTime, float reachTime,
                             bool moveWithZoom = false);
    static void StopFollowingObject(float zoomTime);
    static void MultiplyZoom(float zoomMultiplier, float zoomTime);
    static void ZoomTo(float halfHeight, float zoomTime);

    // --- Moving to a position
    static void SetPosition(float x, bool clamp);
    void MoveCameraTo(float x, float time, Callback onComplete, bool clamp);

    float CamHalfWidth() const { return cameraToMove->halfHeight * cameraToMove->Aspect(); }
    float ClampX(float x, float halfWidth) const;

protected:
    void OnCreate() override;
    void OnUpdate() override;
    void OnFixedUpdate() override;

private:
    void Follow(SceneObject* target, float reachTime, bool moveWithZoom);
    void StopFollowing(float zoomTime);
    void Zoom(float halfHeight, float time, Ease ease = Ease::Linear);
    void ZoomStep(float halfHeight, float share);
    void PlaceAt(Vector3 target);
    float ClampY(float y) const;
    void CancelTweens();

    TouchRef touch;
    bool draggingAllowed = true, dragging = false;
    float lastX = 0;  // x of the finger, relative to the camera
    float initY = 0, initOrthSize = 5, aspect = 1;
    bool isMovingTransition = false, isFollowing = false, moveWithZoom = false, isZoomingToTarget = false,
         reachedPosition = false;
    Ref<SceneObject> followTarget;
    Vector3 currentVelocity{0}, startZoomPos{0};
    float currentSmoothTime = 0;
};
