/*
 * Turns pointer presses into pad taps and animates the pads. The input manager finds the shape
 * under a new press and calls OnTouch on it; a pad passes this on to the running game only while
 * touching is enabled. The sinking motion and the change of images are independent, so either can
 * start over without the other.
 */
#include "game/prototypes/dance/pads/TouchableDanceArrow.h"

#include "engine/physics/TouchShape.h"
#include "engine/scene/Tween.h"
#include "game/prototypes/dance/pads/DanceGameManager.h"

namespace PadDance {

void TouchableDanceArrow::OnTouch(const TouchRef&) {
    DanceGameManager* game = DanceGameManager::Instance();
    if (canBeTouched && game) game->ArrowTouched(dir, Object()->Position());
}

void TouchableDanceArrow::EnableTouching(bool enable) {
    canBeTouched = enable;
    glow->SetShown(enable);
}

void TouchableDanceArrow::AnimatedPress() {
    constexpr float SUNK = 0.05f, DEPTH = -0.1f;
    const auto rise = [this] {
        Tween::MoveLocal(Object(), {startPos, DEPTH}, pressTime / 2, {.ease = Ease::InBounce});
    };
    Tween::Cancel(Object());
    // Both targets are fixed positions, not offsets, so a press that interrupts another one adds
    // no drift.
    Tween::MoveLocal(Object(), {startPos.x, SUNK, DEPTH}, pressTime / 2, {.ease = Ease::InBounce, .then = rise});
}

void TouchableDanceArrow::ChangeSprites(DanceArrowState state) {
    Wear(state == DanceArrowState::Correct ? correct : state == DanceArrowState::Wrong ? wrong : opponent);
    // Without this, an earlier timer would end the new look too soon: after changes at 0 and 0.3 s
    // with a pressTime of 0.4, at 0.4 instead of 0.7 s.
    lookEnds.Stop();
    lookEnds = CallLater(pressTime, [this] { Wear(notPressed); });
}

void TouchableDanceArrow::Wear(const PadLook& look) {
    topButton->SetPicture(look.top);
    bottomButton->SetPicture(look.bottom);
}

void DancingInputManager::OnUpdate() {
    if (Touches::PointerPressed()) {
        mouseTouch = std::make_shared<VemraTouch>(Touches::PointerPosition(), gameCamera);
        mouseTouch->touch.phase = TouchPhase::Began;
        const TouchShape* shape = TouchShape::FindAt(mouseTouch->pos).Front();
        if (auto* touched = shape ? shape->Get<ITouchable>() : nullptr) touched->OnTouch(mouseTouch);
    }
    if (!mouseTouch) return;
    mouseTouch->touch.position = Touches::PointerPosition();
    mouseTouch->UpdatePos();
    if (Touches::PointerReleased()) std::exchange(mouseTouch, nullptr)->touch.phase = TouchPhase::Ended;
}

}  // namespace PadDance
