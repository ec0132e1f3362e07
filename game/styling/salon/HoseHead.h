// A shower or spray gun at the end of a hose. The player can drag it, and it swings back when it is released. The hose
// is a line of points: the first point is fixed to the pipe, the last one is the head, and each point between them
// follows the next one.
#pragma once

#include "engine/draw/Line.h"
#include "engine/ui/PointerEvents.h"

class HoseHead : public Component, public IPointerDownHandler, public IPointerUpHandler {
public:
    Needed<Line> lineRenderer;
    Ref<Line> outline;  // a wider line behind `lineRenderer`
    int lineResolution = 8;
    // While the player drags the head, the hose follows it with a delay of `smoothTime` seconds. After that, both
    // return to their places in about `returnSmoothTime` seconds.
    float smoothTime = 0.1f, returnSmoothTime = 0.25f;
    float minDist = 0.25f;  // distance between two neighbouring points of the hose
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
