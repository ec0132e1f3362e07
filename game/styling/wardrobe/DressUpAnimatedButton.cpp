#include "game/styling/wardrobe/DressUpAnimatedButton.h"

#include "engine/scene/SceneObject.h"
#include "engine/scene/Tween.h"
#include "game/core/sound/SoundController.h"

static constexpr float PRESSED_SCALE = 0.8f, PRESS_TIME = 0.15f;

void DressUpPressable::OnPointerDown(const PointerEvent&) {
    isPointerDown = true;
    Tween::Cancel(scaleTweenId);
    scaleTweenId = Tween::Scale(Object(), PRESSED_SCALE, PRESS_TIME);
}

void DressUpPressable::OnPointerUp(const PointerEvent&) {
    isPointerDown = false;
    Tween::Cancel(scaleTweenId);
    scaleTweenId = Tween::Scale(Object(), 1, PRESS_TIME, {.ease = Ease::OutBack});
}

void DressUpPressable::OnDisable() {
    if (!std::exchange(isPointerDown, false)) return;
    Tween::Cancel(scaleTweenId);
    Object()->SetLocalScale(1);
}

void DressUpAnimatedButton::OnPointerClick(const PointerEvent&) {
    SoundController::PlaySound(sfx);
}

void HoldButton::OnUpdate() {
    if (isPointerDown) WhilePointerDown();
}
