// Zooms the colouring scene's camera in and out, and lets a finger move a zoomed view.
#pragma once

#include "engine/draw/Camera.h"

namespace Coloring {

class ColoringCameraDrag : public Component {
public:
    Needed<Camera> cam;
    Vector2 horizontalBounds{0}, verticalBounds{0};  // edges of the visible area: left and right, bottom and top
    AUTHORED(Component, cam, horizontalBounds, verticalBounds)

    float InitSize = 5;  // half the height of the view without zoom

    void ZoomTo(Vector2 target, float zoomMultiplier, float time);
    // Stops a running zoom. Returns false if there was none.
    bool TryCancelZoom();

    void EnableDrag(float delay = 0);
    void DisableDrag();  // also cancels a delayed `EnableDrag`
    void MoveTo(float dx, float dy);
    bool IsDragging() const { return isDragging; }

protected:
    void OnUpdate() override;

private:
    bool canDrag = true, isDragging = false;
    SequenceHandle enabling;
};

}  // namespace Coloring
