/*
 * Carries paint from the jars into the bucket and moves the level of its liquid. Dragging a jar
 * switches on the bucket's trigger, touching it tilts the jar, and the tilted jar then pours in
 * each frame, which blends the liquid towards its colour. Spraying sets the height of the liquid
 * from the progress, and `StopApplying()` lets it return. `Initialize()` must come first, because
 * it gives the jars their bucket and records the liquid's resting height.
 */
#include "game/styling/salon/paint/PaintBucket.h"

#include "engine/scene/Maths.h"
#include "engine/system/Clock.h"
#include "game/styling/salon/paint/BPSFXController.h"

// --- Changing colours

void ColorLerp::LerpManually(Color color, float frac) {
    // The starting colour is renewed only when the target changes. Renewing it in each frame would
    // blend from an already blended colour and run ahead of `frac`.
    if (std::exchange(lastUsedManualColor, color) != color) initColor = GetFinalColor();
    StopColorLerp();
    targetSprite->SetColor(Maths::Lerp(initColor, color, frac));
}

void ColorLerp::BeginColorLerp(Color target, float time) {
    if (Tween::IsRunning(fade)) return;
    // Makes the next manual blend take a new starting colour, even if it uses the same target as
    // the last one.
    lastUsedManualColor.reset();
    fade = Tween::Tint(targetSprite, target, time);
}

// --- The jars

static constexpr float JAR_DRAG_Z = -0.5f, ROTATE_ON_PICKUP = 120, SCALE_ON_PICKUP = 1.5f;

void BodyPaintColorJar::OnCreate() {
    DraggableObject::OnCreate();
    initScale = Object()->LocalScale();
    const Color paint = sr->GetColor();
    pourParticles->startColor = pourParticles2->startColor = paint.WithAlpha(paint.a * 0.95f);
}

void BodyPaintColorJar::Initialize(BPColorContainer& bucket) {
    target = &bucket;
}

void BodyPaintColorJar::OnUpdate() {
    if (!target) return;
    DraggableObject::OnUpdate();
    if (isPouring) target->PourColorInside(sr->GetColor());
}

void BodyPaintColorJar::BeginDragging(Vector3 point) {
    if (!target) return;
    DraggableObject::BeginDragging(point);
    Object()->SetLocalScale(initScale * Vector3(SCALE_ON_PICKUP, SCALE_ON_PICKUP, 1));
    Object()->SetZ(JAR_DRAG_Z);
    target->SetTrigger(true);
    BPSFXController::PlaySound(BodyPaintSFX::ItemPickUp, false);
}

void BodyPaintColorJar::HandleDragging(Vector3 screenPoint) {
    DraggableObject::HandleDragging(screenPoint);
    // Set again after the base class has moved the jar, so that it keeps its depth during the
    // drag.
    Object()->SetZ(JAR_DRAG_Z);
}

void BodyPaintColorJar::HandleReturnBack() {
    DraggableObject::HandleReturnBack();
    // The jar keeps the drag depth on its way back and takes its own depth only on arrival.
    Object()->SetZ(isReturned ? initPos.z : JAR_DRAG_Z);
}

void BodyPaintColorJar::EndDragging() {
    DraggableObject::EndDragging();
    Object()->SetLocalScale(initScale);
    target->SetTrigger(false);
    EndPouring();
}

void BodyPaintColorJar::OnTriggerEnter(const Contact&) {
    if (!isDragging) return;
    RotateTo(ROTATE_ON_PICKUP, [this] { BeginPouring(); });
    // Adds one frame of paint at the touch itself. Steady pouring begins when the tilt ends, 0.3
    // seconds later.
    target->PourColorInside(sr->GetColor());
}

void BodyPaintColorJar::RotateTo(float degrees, std::function<void()> then) {
    // A jar that is let go during its tilt must not finish that turn, since its end would begin
    // the pouring.
    Tween::Cancel(Object());
    Tween::TurnTo(Object(), degrees, 0.3f, {.ease = Ease::OutSine, .then = std::move(then)});
}

void BodyPaintColorJar::BeginPouring() {
    isPouring = true;
    BPSFXController::PlaySound(BodyPaintSFX::ColorPour, true);
    pourParticles->Play();
}

void BodyPaintColorJar::EndPouring() {
    // A jar can be let go without having poured, so the sound is stopped only if this jar was
    // pouring.
    if (std::exchange(isPouring, false)) BPSFXController::StopSound(BodyPaintSFX::ColorPour);
    pourParticles->Stop();
    RotateTo(0);
}

// --- The bucket

void BPColorContainer::Initialize() {
    for (BodyPaintColorJar* jar : colors) jar->Initialize(*this);
    initLiquidLocalY = liquid->Object()->LocalPosition().y;
}

void BPColorContainer::PourColorInside(Color color) {
    // Another colour starts the blend from zero, while the same colour continues it, even after
    // the jar was put down in between. After half of `LIQUID_FILL_TIME` the fraction is 0.5.
    if (std::exchange(targetColor, color) != color) totalTime = 0;
    totalTime += Clock::DeltaTime();
    liquid->LerpManually(color, totalTime / LIQUID_FILL_TIME);
}

void BPColorContainer::AllowJars(bool allowed) {
    for (BodyPaintColorJar* jar : colors) jar->draggingEnabled = allowed;
}

void BPColorContainer::UpdateLiquidVolume(float frac) {
    // The liquid may still be returning from the last spraying, and that tween would compete for
    // the same y.
    Tween::Cancel(rising);
    Vector3 position = liquid->Object()->LocalPosition();
    position.y = Maths::Lerp(initLiquidLocalY, LIQUID_TARGET_LOCAL_Y, frac);
    liquid->Object()->SetLocalPosition(position);
}

void BPColorContainer::StopApplying() {
    // Keeps the colour, so that the player can spray again without pouring.
    FillUp(false);
    AllowJars(true);
}

void BPColorContainer::FillUp(bool resetColor) {
    if (resetColor) {
        totalTime = 0;
        liquid->BeginColorLerp(WHITE, 0.2f);
    }
    BPSFXController::PlaySound(BodyPaintSFX::BucketFillBack, false);
    Tween::Cancel(rising);
    // The handle is kept so that the next spraying can cancel this movement.
    rising = Tween::MoveLocalY(liquid->Object(), initLiquidLocalY, 1, {.ease = Ease::OutSine});
}
