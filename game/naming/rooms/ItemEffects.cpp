/*
 * Moves a small object when it is tapped, and plays its sound if the movement has started. The
 * base class checks the tap and leaves the movement to `PlayEffect`, whose result decides about
 * the sound. Clattering is a chain of tween callbacks that starts afresh at each tap, while
 * jumping is a sequence that refuses a second start until it has ended.
 */
#include "game/naming/rooms/ItemEffects.h"

#include "engine/scene/SceneObject.h"
#include "engine/scene/Tween.h"
#include "game/core/sound/SoundController.h"
#include "game/core/touch/ITappable.h"

namespace PetNaming {

void ItemEffect::OnPointerClick(const PointerEvent& finger) {
    // The order of the conditions matters: `PlayEffect` starts the movement, so it must not run
    // for a press that isn't a tap.
    if (IsTap(finger) && PlayEffect()) SoundController::PlaySound(touchSfx, {.x = Object()->Position().x});
}

bool ClatterEffect::PlayEffect() {
    // The steps are defined from last to first, since each one captures its successor. With the
    // default values the object turns to 12, to -12 and back to 0 in 0.08 + 0.12 + 0.4 = 0.6
    // seconds.
    const auto settle = [this] { Tween::TurnTo(Object(), 0, bounceTime, {.ease = Ease::OutBounce}); };
    const auto tipBack = [this, settle] {
        Tween::TurnTo(Object(), -rotateZ, secondRotateTime, {.ease = secondEasing, .then = settle});
    };
    Tween::Cancel(Object());
    Tween::TurnTo(Object(), rotateZ, firstRotateTime, {.ease = firstEasing, .then = tipBack});
    return true;
}

void JumpEffect::OnCreate() {
    initScale = Object()->LocalScale();
    initPos = Object()->LocalPosition();
}

// Resets the object, since its room may be hidden in the middle of a jump.
void JumpEffect::OnDisable() {
    Tween::Cancel(Object());
    Object()->SetLocalScale(initScale);
    Object()->SetLocalPosition(initPos);
}

bool JumpEffect::PlayEffect() {
    // A second sequence would set its own tweens against those of the first.
    if (hop.IsRunning()) return false;
    hop = Start(Hopping());
    return true;
}

Sequence JumpEffect::Hopping() {
    GoTo(0, Vector3(scaleDownBeforeJump, initScale.z), 0.1f, Ease::Linear);
    co_await scaleDownTime;
    // The authored scales replace x and y and aren't multiplied by `initScale`. An object whose
    // normal scale isn't 1 needs values that allow for this.
    GoTo(jumpHeight, Vector3(scaleUpDuringJump, initScale.z), jumpTime, Ease::InSine);
    co_await jumpTime;
    GoTo(0, initScale, fallDownTime, fallDownEasing);
    co_await fallDownTime;
}

// `height` counts from the saved position, not from the current one, so 0 always means the ground.
void JumpEffect::GoTo(float height, Vector3 scale, float time, Ease ease) {
    Tween::Cancel(Object());
    Tween::MoveLocalY(Object(), initPos.y + height, time, {.ease = ease});
    Tween::Scale(Object(), scale, time, {.ease = ease});
}

}  // namespace PetNaming
