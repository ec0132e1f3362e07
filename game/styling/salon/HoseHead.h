// Something at the end of a hose, which a finger pulls about and which swings back when it is let go. The hose is a
// line of points: the first is fixed at the pipe, the last is the head, and each of the others trails behind the next.
#pragma once

#include "engine/draw/Line.h"
#include "engine/ui/PointerEvents.h"

class HoseHead : public Component, public IPointerDownHandler, public IPointerUpHandler {
public:
    Needed<Line> lineRenderer;
    Ref<Line> outline;  // a wider one behind it
    int lineResolution = 8;
    float smoothTime = 0.1f, returnSmoothTime = 0.25f;  // of the points, while it is dragged and after
    float minDist = 0.25f;                              // between two points
    float pipeZ = -1;
    AUTHORED(Component, lineRenderer, outline, lineResolution, smoothTime, returnSmoothTime, minDist, pipeZ)

    static constexpr float PIPE_DISTANCE = 5;

    bool DraggingEnabled = true;
    bool IsDragging() const { return isDragging; }
    void EndDragging();

    void OnPointerDown(const PointerEvent& event) override;
    void OnPointerUp(const PointerEvent&) override { EndDragging(); }

protected:
    virtual Vector3 TowardsPipe() const = 0;
    virtual void OnGrabbed() = 0;
    virtual void OnLetGo() = 0;

    void OnCreate() override { initPos = Object()->Position(); }
    void OnStart() override { InitRope(); }
    void OnDisable() override;
    void OnUpdate() override;
    void OnPause(bool paused) override;
    void OnFocus(bool focused) override { OnPause(!focused); }

    std::vector<Vector3> positions;

private:
    void InitRope();
    void MoveHead();
    void MoveRope();

    std::vector<Vector3> velocities, startPositions;
    Vector3 initPos{0}, offset{0};
    bool isDragging = false;
};
