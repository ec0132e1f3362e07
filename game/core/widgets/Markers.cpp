/*
 * Drives marks that pulse, vanish for good once used, or tell a tap from a swipe. The exclamation
 * mark runs on tweens guarded by `isShowing`, while the highlight relies on a saved flag.
 */
#include "game/core/widgets/Markers.h"

#include "engine/physics/TouchShape.h"
#include "engine/scene/Tween.h"
#include "sdk/core/save/SavedKey.h"

void ExclamationMark::OnCreate() {
    // If Appear has already run, its scale must not be reset.
    if (!isShowing) Object()->SetLocalScale(0);
    if (autoShow) Appear();
}
void ExclamationMark::Appear() {
    if (isShowing) return;
    isShowing = true;
    Tween::Cancel(Object());
    Tween::Scale(Object(), 1, APPEAR_TIME, {.ease = Ease::OutBack, .then = [this] { Pulsate(); }});
}
void ExclamationMark::Pulsate() {
    constexpr float THERE_AND_BACK = 2 / PULSATE_SPEED;
    Tween::Scale(Object(), PULSATE_SIZE_MULTIPLIER, THERE_AND_BACK, {.rounds = -1, .thereAndBack = true});
}
void ExclamationMark::Hide(float delay) {
    if (!isShowing) return;
    // Cleared before the delay has passed, so Appear can cancel a hide that is still waiting.
    isShowing = false;
    Tween::Cancel(Object());
    Tween::Scale(Object(), 0, APPEAR_TIME, {.ease = Ease::InBack, .delay = delay});
}

void OneTimeHighlight::OnEnable() {
    if (SavedKey<bool>{key}()) Object()->Destroy();
}
void OneTimeHighlight::RemoveHighlight() {
    SavedKey<bool>{key}.Set(true);
    Object()->Destroy();
}

void UnlockableItem::CheckForTouchEnd() {
    // HasSwipedOnItem dereferences `activeTouch`, so it must be tested last.
    if (activeTouch && collideable && activeTouch->WasLifted() && !HasSwipedOnItem()) OnTouchEnd();
}
bool UnlockableItem::HasSwipedOnItem() const {
    const TouchShape* shape = TouchShape::FindAt(Vector2(activeTouch->pos)).Front();
    if (!shape || shape->Object() != collideable) return true;
    const Vector2 movement = glm::abs(Vector2(activeTouch->screenPos) - firstTouchPos);
    // Each axis counts separately: a movement of (25, 25) is still a tap.
    return movement.x > SWIPE_DELTA || movement.y > SWIPE_DELTA;
}
