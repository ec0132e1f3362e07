/*
 * Answers a tap with an animation, a sound and an optional shadow, and ignores further taps until
 * Finish has waited for the animation's length and cleared `isPlaying`.
 */
#include "game/core/motion/ObjectBounce.h"

#include "engine/scene/Tween.h"
#include "game/core/sound/SoundController.h"

void ObjectBounce::OnCreate() {
    ShowShadow(false);
    // The animator is asked for an animation by the name of the enum value. Without an animator
    // the length stays 0.
    if (animator) animLength = animator->Length(std::string(NameOf(bounceType)));
    Start(Finish(0));
}

void ObjectBounce::OnPointerClick(const PointerEvent&) {
    if (isPlaying) return;
    bounceStartEvent();
    if (animator) {
        animator->SetOn(true);
        animator->Play(std::string(NameOf(bounceType)));
    }
    Start(Finish(animLength));
    isPlaying = true;
    SoundController::PlaySound(Sounds::Pop);
    if (useShadow) ShowShadow(true);
}

Sequence ObjectBounce::Finish(float length) {
    co_await length;
    bounceFinishEvent();
    if (animator) animator->SetOn(false);
    isPlaying = false;
    if (useShadow) ShowShadow(false);
}

void ObjectBounce::ShowShadow(bool shown) {
    if (shadow) shadow->SetShown(shown);
}
