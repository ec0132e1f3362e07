/*
 * Takes a bubble from scale 0 through its flight and its floating to its end. MoveTo starts the
 * flight, and the arrival fills initPos, which switches on the floating. A tap and the machine's
 * timer both lead to Pop, whose sequence raises the event from which the machine creates the item.
 */
#include "game/naming/machine/NamingBubble.h"

#include "engine/scene/Tween.h"
#include "engine/system/Clock.h"
#include "game/core/sound/SoundController.h"
#include "game/core/utility/MathHelper.h"
#include "game/core/utility/RandomHelper.h"
#include "game/naming/NamingController.h"

namespace PetNaming {

void NamingBubble::OnCreate() {
    Object()->SetLocalScale(0);
    if (colors.empty()) return;
    const SkinParticles& look = RandomHelper::GetRandom(colors);
    starParticles->startColor = look.particleColor;
    skeletonAnimation->SetSkin(look.skin);
}

void NamingBubble::MoveTo(Vector3 target, float time) {
    constexpr float ARC_HEIGHT = 2;
    endPos = target;
    const auto fly = [this, startPos = Object()->Position()](float way) {
        Object()->SetPosition(MathHelper::Parabola(startPos, endPos, ARC_HEIGHT, way));
    };
    Tween::Scale(Object(), 1, time, {.ease = Ease::OutCubic});
    Tween::Value(this, 0, 1, time, fly, {.then = [this] { initPos = Object()->LocalPosition(); }});
}

void NamingBubble::OnUpdate() {
    // Until the arrival, the flight alone sets the position. After it, the default values move the
    // bubble up to 0.15 above and below initPos.
    if (!initPos) return;
    Object()->SetLocalPosition(*initPos + Vector3(0, floatAmplitude * std::sin(floatSpeed * Clock::Time()), 0));
}

bool NamingBubble::CanTouch() const {
    // While other bubbles are still being blown, one that has arrived can already be popped, but
    // one in flight can't.
    const NamingSceneState state = NamingController::NamingInstance()->State();
    return !isBeingDestroyed &&
           (state == NamingSceneState::UnpackingBubbles || (state == NamingSceneState::SpawningBubbles && initPos));
}

void NamingBubble::OnPointerDown(const PointerEvent&) {
    constexpr float SCALE_DOWN_MULTIPLIER = 0.8f;
    if (CanTouch()) Tween::Scale(Object(), SCALE_DOWN_MULTIPLIER, 0.15f);
}

void NamingBubble::OnPointerUp(const PointerEvent&) {
    if (CanTouch()) Tween::Scale(Object(), 1, 0.15f, {.ease = Ease::OutBack});
}

void NamingBubble::OnPointerClick(const PointerEvent&) {
    if (!CanTouch()) return;
    SoundController::PlaySound(Sounds::EggCrack, {.x = Object()->Position().x});
    Pop();
}

void NamingBubble::Pop() {
    // A tap and the automatic pop may both reach the same bubble. Only the first starts the
    // sequence, so no second item appears.
    if (!std::exchange(isBeingDestroyed, true)) Start(Popping());
}

Sequence NamingBubble::Popping() {
    skeletonAnimation->Play("open");
    co_await 0.1;
    explosionParticles->Play();
    // The object lives on for 0.4 seconds after this, so listeners can still read its target
    // position and its parent.
    OnBubbleClick(*this);
    Object()->DestroyAfter(0.4);
}

}  // namespace PetNaming
