#include "engine/ui/PressFeedback.h"

#include <utility>

#include "engine/scene/SceneObject.h"
#include "engine/scene/Tween.h"
#include "engine/ui/Button.h"

void PressFeedback::OnEnable() {
    if (auto* control = Get<Control>()) control->colors.pressed = control->colors.normal;
}

void PressFeedback::OnDisable() {
    clicked = false;
    Tween::Cancel(tween);
    TakeShareOff();
    share = 1;
}

bool PressFeedback::AnswersFinger() const {
    const auto* control = Get<Control>();
    return !control || control->IsUsable();
}

void PressFeedback::OnPointerDown(const PointerEvent&) {
    if (!AnswersFinger()) return;
    clicked = true;
    ChangeShare(scaleDownMultiplier, Ease::Linear);
}

// Restores the normal size before the click event, whose handlers may start a tween from the current scale.
void PressFeedback::OnPointerUp(const PointerEvent&) {
    if (!std::exchange(clicked, false)) return;
    TakeShareOff();
    ChangeShare(1, Ease::OutBack);
}

void PressFeedback::ChangeShare(float to, Ease ease) {
    Tween::Cancel(tween);
    tween = Tween::Value(this, share, to, scaleTime, [this](float now) { share = now; }, {.ease = ease});
}

void PressFeedback::OnLateUpdate() {
    TakeShareOff();
    if (share == 1) return;
    ownScale = Object()->LocalScale();
    shownScale = ownScale * share;
    Object()->SetLocalScale(shownScale);
    isApplied = true;
}

// Restores the object's own scale, unless another component has changed the scale since the last frame.
void PressFeedback::TakeShareOff() {
    if (std::exchange(isApplied, false) && Object()->LocalScale() == shownScale) Object()->SetLocalScale(ownScale);
}
