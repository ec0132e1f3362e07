// Takes the camera of the colouring scene close to the picture and back, and lets a finger push it about.
#pragma once

#include "engine/draw/Camera.h"

namespace Coloring {

class ColoringCameraDrag : public Component {
public:
    Needed<Camera> cam;
    Vector2 horizontalBounds{0}, verticalBounds{0};  // left and right, bottom and top of what may be seen
    AUTHORED(Component, cam, horizontalBounds, verticalBounds)

    float InitSize = 5;  // half the height of the view without zoom

    void ZoomTo(Vector2 target, float zoomMultiplier, float time);
    // False if none was running.
    bool TryCancelZoom();

    void EnableDrag(float delay = 0);
    void DisableDrag();  // also one that was still to come
    void MoveTo(float dx, float dy);
    bool IsDragging() const { return isDragging; }

protected:
    void OnUpdate() override;

private:
    bool canDrag = true, isDragging = false;
    SequenceHandle enabling;
};

}  // namespace Coloring
