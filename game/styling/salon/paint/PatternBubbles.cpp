/*
 * Moves pattern bubbles between their places and the dial, and controls the hint that marks the
 * dial. A bubble raises `OnDragBegin` when it is lifted. On release it raises `OnDragEnd` and then
 * searches for a dial nearby, which takes it through `Equip`. The dial listens to both events of
 * its bubbles to show and hide the hint, and `currentBubble` decides what each step does. Code
 * that sprays calls `BeginApplying`, `UpdateProgress`, `Consume` and `StopApplying`.
 */
#include "game/styling/salon/paint/PatternBubbles.h"

#include "engine/scene/Tween.h"
#include "engine/system/Clock.h"
#include "game/styling/salon/paint/BPSFXController.h"

// --- The hint

void PatternHint::OnStart() {
    // The scale must be read before `HideHint` sets it to 0, since the hint later grows back to
    // this value.
    originalScale = Object()->LocalScale();
    HideHint();
}

// Takes over `limited` even if the hint is already visible, so lifting a bubble turns a pulse of
// three seconds into one that lasts until `HideHint`.
void PatternHint::ShowHint(bool limited) {
    limitedPulse = limited;
    if (currentHintState != State::Hidden) return;
    currentAfkTime = 0;
    currentHintState = State::Appearing;
    // `Pulsating` starts only when the growth has ended, because `OnUpdate` then sets the scale in
    // each frame and would disturb the tween.
    Tween::Scale(Object(), originalScale, 0.15f, {.then = [this] { currentHintState = State::Pulsating; }});
}

void PatternHint::HideHint() {
    Tween::Cancel(Object());
    Object()->SetLocalScale(0);
    limitedPulse = false;
    currentLimitedPulseTime = 0;
    currentHintState = State::Hidden;
}

void PatternHint::OnUpdate() {
    const float seconds = Clock::DeltaTime();
    // The waiting time grows only while the hint is hidden.
    if (currentHintState == State::Hidden && (currentAfkTime += seconds) >= afkTime) ShowHint(true);
    if (currentHintState != State::Pulsating) return;
    Object()->SetLocalTurn(Object()->LocalAngles().z + rotationSpeed * seconds);
    // With an intensity of 0.2, the scale swings between 0.8 and 1.2 times the original.
    Object()->SetLocalScale(originalScale * (1 + pulsationIntensity * float(std::sin(Clock::Time() * pulsationSpeed))));
    if (limitedPulse && (currentLimitedPulseTime += seconds) > LIMITED_PULSE_TIME) HideHint();
}

// --- The bubbles

static constexpr float BUBBLE_DRAG_Z = -1, SNAP_SCALE_MULTIPLIER = 0.83f;

void BPPatternBubble::OnCreate() {
    DraggableObject::OnCreate();
    initScale = Object()->LocalScale();
}

void BPPatternBubble::BeginDragging(Vector3 point) {
    DraggableObject::BeginDragging(point);
    Tween::Cancel(Object());
    Object()->SetLocalScale(SNAP_SCALE_MULTIPLIER);
    Object()->SetZ(BUBBLE_DRAG_Z);
    returnOnRelease = true;
    // If this bubble is in the dial, the dial lets go of it during this call.
    OnDragBegin();
    BPSFXController::PlaySound(BodyPaintSFX::ItemPickUp, false);
}

void BPPatternBubble::HandleDragging(Vector3 screenPoint) {
    DraggableObject::HandleDragging(screenPoint);
    Object()->SetZ(BUBBLE_DRAG_Z);
}

void BPPatternBubble::EndDragging() {
    DraggableObject::EndDragging();
    // Listeners hide the hint before `TryAssign`, because `Equip` switches the hint off. After a
    // failed drop it stays on, hidden, and starts to wait again.
    OnDragEnd();
    returnOnRelease = !TryAssign();
    if (returnOnRelease) Tween::Scale(Object(), initScale, 0.25f);
}

// Looks at no more than ten shapes within `snapRadius` and uses the first that belongs to a dial.
// Returns false if there is none, and the bubble then goes back.
bool BPPatternBubble::TryAssign() {
    for (const TouchShape* shape : TouchShape::FindInCircle(Object()->Position(), snapRadius, {.maximum = 10})) {
        auto* slot = shape->Get<BPPatternContainer>();
        if (!slot) continue;
        slot->Equip(*this);
        return true;
    }
    return false;
}

void BPPatternBubble::ResetToInitialPos() {
    returnOnRelease = isReturned = true;
    Object()->SetPosition(initPos);
    Object()->SetLocalScale(initScale);
}

void BPPatternBubble::GlowEnable(bool on) {
    Tween::Cancel(glow->Object());
    // `on` serves as the target alpha: 1 when true, 0 when false.
    Tween::Alpha(glow, on, 0.5f, {.ease = Ease::OutSine});
}

// --- The dial

static constexpr float SNAP_TIME = 0.15f;

void BPPatternContainer::OnCreate() {
    for (BPPatternBubble* bubble : patterns) {
        bubble->OnDragBegin.Add(this, [this, bubble] { OnBubbleLifted(*bubble); });
        bubble->OnDragEnd.Add(this, [this] { hint->HideHint(); });
    }
}

void BPPatternContainer::OnBubbleLifted(const BPPatternBubble& bubble) {
    // This test comes before `Remove` clears `currentBubble`, so lifting the bubble out of the
    // dial doesn't show the hint at once.
    if (!currentBubble) hint->ShowHint(false);
    if (&bubble == currentBubble.Get()) Remove();
}

void BPPatternContainer::Equip(BPPatternBubble& bubble) {
    // The old bubble must leave before `currentBubble` changes. This also switches the hint on, so
    // it is switched off only afterwards.
    ReturnBubble();
    currentBubble = &bubble;
    hint->SetOn(false);
    snapRoutine = Start(Snapping());
}

Sequence BPPatternContainer::Snapping() {
    Tween::Move(currentBubble->Object(), snapPos->Position(), SNAP_TIME, {.ease = Ease::InSine});
    // `currentBubble` is still set after this wait, because `Remove` stops the sequence before
    // clearing it.
    co_await SNAP_TIME;
    currentBubble->GlowEnable(true);
    BPSFXController::PlaySound(BodyPaintSFX::PlacePattern, false);
}

// Needs a bubble in the dial; both callers check this first.
void BPPatternContainer::Remove() {
    snapRoutine.Stop();
    Tween::Cancel(currentBubble->Object());
    currentBubble->GlowEnable(false);
    currentBubble = nullptr;
    hint->SetOn(true);
}

void BPPatternContainer::ReturnBubble() {
    if (!currentBubble) return;
    currentBubble->shake->Reset();
    currentBubble->ResetToInitialPos();
    // Comes last, since it clears `currentBubble`, which the lines above use.
    Remove();
}

void BPPatternContainer::BeginApplying() {
    if (currentBubble) currentBubble->shake->StartShake();
    for (BPPatternBubble* bubble : patterns) bubble->draggingEnabled = false;
}

void BPPatternContainer::UpdateProgress(float frac) {
    // Both values grow evenly with `frac`: 0.5 gives 0.05 and 10.
    if (currentBubble) currentBubble->shake->UpdateShakeParameters(0.1f * frac, 20 * frac, 0);
}

// Empties the dial, so `CurrentPattern` returns `Default` from here on. A later `StopApplying`
// then only allows dragging again.
void BPPatternContainer::Consume() {
    if (currentBubble) consumeParticles->Play();
    ReturnBubble();
}

void BPPatternContainer::StopApplying() {
    if (currentBubble) currentBubble->shake->Reset();
    for (BPPatternBubble* bubble : patterns) bubble->draggingEnabled = true;
}
