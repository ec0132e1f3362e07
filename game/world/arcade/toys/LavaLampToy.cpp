/*
 * Loops the lava on one track and plays a click clip on another, so that a tap never interrupts
 * the lava. Presses scale the lamp relative to the size it had at the start.
 */
#include "game/world/arcade/toys/LavaLampToy.h"

#include "engine/scene/Tween.h"
#include "game/core/sound/SoundController.h"
#include "game/world/RoomRestrictions.h"

static constexpr int LAVA_TRACK = 0, CLICK_TRACK = 1;

void LavaLampToy::OnStart() {
    initScale = Object()->LocalScale();
    Object()->SetY(RoomRestrictions::GetYFromZ(Object()->Position().z));
    animations->PlayAnimation(LavaLampToyAnim::Idle, true, LAVA_TRACK);
}

void LavaLampToy::ScaleTo(float share, Ease ease) {
    // Without this, a quick release would leave two tweens competing for the scale.
    Tween::Cancel(Object());
    Tween::Scale(Object(), initScale * share, 0.15f, {.ease = ease});
}

void LavaLampToy::OnTap() {
    // True if the last click clip is still running; its effects are then cut off and start afresh.
    if (std::exchange(isAnimating, true)) {
        particles->Stop();
        animations->ClearTrack(CLICK_TRACK);
    }
    particles->Play();
    SoundController::PlaySound(Sounds::Pop);
    animations->PlayAnimation(LavaLampToyAnim::Click, CLICK_TRACK, [this] { isAnimating = false; });
}
