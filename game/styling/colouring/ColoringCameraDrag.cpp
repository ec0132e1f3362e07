#include "game/styling/colouring/ColoringCameraDrag.h"

#include "engine/scene/Tween.h"
#include "engine/ui/Touches.h"

namespace Coloring {

void ColoringCameraDrag::ZoomTo(Vector2 target, float zoomMultiplier, float time) {
    Tween::Move(Object(), {target, Object()->Position().z}, time, {.ease = Ease::InSine});
    Tween::Value(this, cam->halfHeight, InitSize / zoomMultiplier, time, [this](float size) { cam->halfHeight = size; },
                 {.ease = Ease::InSine});
}

bool ColoringCameraDrag::TryCancelZoom() {
    if (!Tween::IsTweening(Object())) return false;
    Tween::Cancel(Object());
    return true;
}

void ColoringCameraDrag::EnableDrag(float delay) {
    enabling.Stop();
    enabling = CallLater(delay, [this] { canDrag = true; });
}

void ColoringCameraDrag::DisableDrag() {
    enabling.Stop();
    canDrag = false;
}

// The view follows the finger that moves fastest, so a resting thumb doesn't hold it.
void ColoringCameraDrag::OnUpdate() {
    const auto touches = Touches::All();
    const auto fastest =
        std::ranges::max_element(touches, {}, [](const Touch& touch) { return glm::length(touch.delta); });
    isDragging = canDrag && fastest != touches.end() && fastest->phase != TouchPhase::Began;
    if (!isDragging) return;
    const Vector3 shift = cam->ToWorld(Vector3(0)) - cam->ToWorld({fastest->delta, 0});
    MoveTo(shift.x, shift.y);
}

// Returns the nearest centre at which the view stays within its bounds. A view that is larger than its bounds is
// centred.
static float ClampView(float middle, float half, Vector2 bounds) {
    half = std::min(half, (bounds.y - bounds.x) / 2);
    return std::min(std::max(middle, bounds.x + half), bounds.y - half);
}

void ColoringCameraDrag::MoveTo(float dx, float dy) {
    const Vector3 position = Object()->Position();
    Object()->SetPosition({ClampView(position.x + dx, cam->halfHeight * cam->Aspect(), horizontalBounds),
                           ClampView(position.y + dy, cam->halfHeight, verticalBounds), position.z});
}

}  // namespace Coloring
