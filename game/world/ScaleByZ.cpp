/*
 * Sets the scale of objects from their depth and adds a springy swelling while a character is held
 * over them. `HoverFeedback` turns hovering into a smooth value and writes it to the
 * `scaleMultiplier` of a `ScaleByZ`, which applies it in its own update. With several seats, each
 * `MultipleHoverFeedback` instead reports its value through an event, and the shared parent scale
 * takes the largest one that matters.
 */
#include "game/world/ScaleByZ.h"

#include "engine/scene/Maths.h"
#include "engine/system/Clock.h"
#include "game/pets/BaseAnimalBehaviour.h"
#include "game/world/BaseRoomController.h"

void ScaleByZ::OnCreate() {
    Scale();
    // The scale has been set once above; switching the component off stops the updates.
    if (updateOnlyOnAwake) SetOn(false);
}

void ScaleByZ::OnStart() {
    if (!incrementOffset) return;
    // The counter is shared by all objects: the first is moved by 0, the second by 0.0001, the
    // third by 0.0002.
    Object()->SetLocalPosition(Object()->LocalPosition() + Vector3(0, 0, float(offs) * 0.0001f));
    offs = offs + 1;
}

void ScaleByZ::Scale() {
    Object()->SetLocalScale(scaleMultiplier * ScaleAtZ(Object()->Position().z));
}

// --- Hover feedback

void HoverFeedback::OnCreate() {
    // Keeps the multiplier at rest. `UpdateScale` starts from it each time, so that repeated
    // swelling doesn't add up.
    startZScale = scaleByZ ? scaleByZ->scaleMultiplier : 1;
    canHover = true;
}

// Returns the objects over which the player is holding `held`. The list is cached for one frame, because every toy in
// the room asks for it.
static const std::vector<Ref<SceneObject>>& ObjectsUnder(const SceneObject& held) {
    struct Cache {
        int64_t frame = -1;
        std::vector<Ref<SceneObject>> objects;
    };
    static PerRun<Cache> lastFrame;
    Cache& cache = *lastFrame;
    // Stores the current frame and compares the previous one in a single step. If they are equal,
    // the list was already filled in this frame.
    if (std::exchange(cache.frame, Clock::FrameNumber()) == Clock::FrameNumber()) return cache.objects;
    cache.objects.clear();
    for (const TouchShape* shape : TouchShape::FindInBox(held.Position(), Vector2(0.5f)))
        cache.objects.emplace_back(shape->Object());
    return cache.objects;
}

bool HoverFeedback::IsHeldOver(const SceneObject& object, HoverFeedbackTarget target) {
    const SceneObject* held = BaseRoomController::GetDraggingObject();
    if (!held) return false;
    if (target == HoverFeedbackTarget::Fairy && !held->Get<IFairy>()) return false;
    if (target == HoverFeedbackTarget::Animal && !held->GetInParents<BaseAnimalBehaviour>()) return false;
    return std::ranges::count(ObjectsUnder(*held), &object, &Ref<SceneObject>::Get) > 0;
}

void HoverFeedback::OnUpdate() {
    hovering = canHover && IsHeldOver(*Object(), hoverTarget);
    // A tap swells the object until the animation has reached 1; after that it shrinks again.
    swellsOnce = swellsOnce && canHover && animationTime < 1;
    const bool swells = hovering || swellsOnce;
    const float before = animationTime;
    // A change of 4 per second means that swelling or shrinking fully takes a quarter of a second.
    animationTime = std::clamp(animationTime + (swells ? 4 : -4) * Clock::DeltaTime(), 0.f, 1.f);
    if (animationTime == 0 && before == 0 && smoothScale == 0) return;  // nothing to do, which is the usual case
    const auto spring = [](float t) { return BaseRoomController::EvaluateByCurve(AnimationCurves::Spring, t); };
    // Shrinking plays the spring curve mirrored, so that it also starts fast and bounces at its
    // end.
    const float target = swells ? spring(animationTime) : 1 - spring(1 - animationTime);
    smoothScale = Maths::SmoothDamp(smoothScale, target, scaleVelocity, 0.02f, Clock::DeltaTime());
    // Smoothing only approaches 0. Without this step the early return above might not be reached,
    // and the object would keep updating at rest.
    if (animationTime == 0 && std::abs(smoothScale) < 1e-4f) smoothScale = 0;
    UpdateScale(smoothScale);
}

void HoverFeedback::UpdateScale(float smoothScale) {
    // With a resting scale of 1.2, a strength of 0.1 and a full swell of 1, the result is 1.32.
    if (scaleByZ) scaleByZ->scaleMultiplier = startZScale * (1 + scaleStrength * smoothScale);
}

void MultipleHoverFeedback::OnStart() {
    // The parent assigns `scaleByZ` in its own `OnCreate`, which may run after this seat's
    // `OnCreate` has fallen back to 1.
    if (scaleByZ) startZScale = scaleByZ->scaleMultiplier;
}

void MultipleHoverFeedback::UpdateScale(float smoothScale) {
    ScaleMultiplier = startZScale * (1 + scaleStrength * smoothScale);
    // `prevScaleMultiplier` starts at -1, so that the first update is normally reported too.
    if (ScaleMultiplier != prevScaleMultiplier) OnUpdatedScale(*this);
    prevScaleMultiplier = ScaleMultiplier;
}

void ScaleByZWithMultipleHoverFeedbacks::OnCreate() {
    ScaleByZ::OnCreate();
    for (const auto& feedback : hoverFeedbacks) {
        feedback->scaleByZ = this;
        // Replaces whatever strength was set on the seat.
        feedback->scaleStrength = 0.1f;
    }
}

void ScaleByZWithMultipleHoverFeedbacks::OnEnable() {
    for (const auto& feedback : hoverFeedbacks)
        feedback->OnUpdatedScale.Add(this, &ScaleByZWithMultipleHoverFeedbacks::UpdateScaleMultiplier);
}

void ScaleByZWithMultipleHoverFeedbacks::OnDisable() {
    // A seat may already be destroyed when the parent is disabled, hence the check.
    for (const auto& feedback : hoverFeedbacks)
        if (feedback) feedback->OnUpdatedScale.Remove(this);
}

void ScaleByZWithMultipleHoverFeedbacks::UpdateScaleMultiplier(MultipleHoverFeedback& feedback) {
    scaleMultiplier = feedback.ScaleMultiplier;
    // A seat that shrinks must not pull the object down while a pet is held over another one: if
    // it reports 1.03 and the hovered seat is at 1.1, the object stays at 1.1.
    for (const auto& other : hoverFeedbacks)
        if (other && other->IsHovering()) scaleMultiplier = std::max(scaleMultiplier, other->ScaleMultiplier);
}
