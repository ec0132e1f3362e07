/*
 * Lets the player drag the head of a hose and moves the hose's points along. In each frame the
 * head is placed first, then the points from head to pipe, and then both lines are redrawn. During
 * a drag the head leads and the points trail it. After release the points swing back to
 * `startPositions` and the head copies the last point.
 */
#include "game/styling/salon/HoseHead.h"

#include "engine/scene/Maths.h"
#include "engine/scene/SceneObject.h"
#include "engine/system/Clock.h"
#include "game/core/touch/InputManager.h"

void HoseHead::InitRope() {
    const int count = std::max(lineResolution, 2);
    startPositions.assign(1, initPos + TowardsPipe() * PIPE_DISTANCE);
    // With 8 points and a `minDist` of 0.25, points 1 to 7 lie 1.75 down to 0.25 from the head.
    for (int i = 1; i < count; i++) startPositions.push_back(initPos + TowardsPipe() * minDist * float(count - i));
    for (Vector3& point : startPositions) point.z = pipeZ;
    positions = startPositions;
    velocities.assign(count, Vector3(0));
}

// --- Dragging

void HoseHead::OnPointerDown(const PointerEvent& event) {
    if (!DraggingEnabled || isDragging) return;
    offset = event.worldPosition - Object()->Position();
    isDragging = true;
    OnGrabbed();
}

void HoseHead::EndDragging() {
    // `OnLetGo` runs once for each grab, however often this is called.
    if (std::exchange(isDragging, false)) OnLetGo();
}

void HoseHead::OnPause(bool paused) {
    if (paused) EndDragging();
}

void HoseHead::OnDisable() {
    EndDragging();
    InitRope();
}

// --- Updates in each frame

void HoseHead::OnUpdate() {
    MoveHead();
    MoveRope();
    lineRenderer->SetPoints(positions);
    if (outline) outline->SetPoints(positions);
}

void HoseHead::MoveHead() {
    Vector3 finger;
    if (!InputManager::GetTouchWorld(finger)) EndDragging();
    Object()->SetPosition(isDragging ? Vector3(Vector2(finger - offset), initPos.z)
                                     : Vector3(Vector2(positions.back()), 0));
}

void HoseHead::MoveRope() {
    const size_t head = positions.size() - 1;
    // Starts at the head, so that each point follows its neighbour's new position. Point 0 stays
    // at the pipe.
    for (size_t i = head; i >= 1; i--) {
        Vector3& point = positions[i];
        if (!isDragging) {
            point = Maths::SmoothDamp(point, startPositions[i], velocities[i], returnSmoothTime, Clock::DeltaTime());
        } else if (i == head) {
            point = Object()->Position();
        } else {
            const Vector3 behindNext = Maths::MoveTowards(positions[i + 1], point, minDist);
            point = Maths::SmoothDamp(point, behindNext, velocities[i], smoothTime, Clock::DeltaTime());
        }
        point.z = pipeZ;
    }
}
