/*
 * Takes the globe through a cycle: it grows from nothing, attracts the player until a tap, flies
 * to the centre, bursts and shrinks back to nothing. Tweens change the object's scale and angle,
 * while the sequences time them and play the sounds. InitGlobe must run first, because resetting
 * the globe and changing its glow use the position and colour it records. Two flags hold the
 * state: isReadyToExplode lets a tap through, and isExplosionSequenceActive marks the flight, so
 * OnEnable knows which sequence to start again.
 */
#include "game/world/winter/SnowGlobe.h"

#include "engine/scene/Maths.h"
#include "engine/scene/Tween.h"
#include "engine/system/Clock.h"
#include "game/core/services/AnalyticsTracker.h"
#include "game/core/utility/MathHelper.h"
#include "game/world/arcade/BackstageRoomController.h"

static constexpr float GLOBE_APPEAR_DELAY = 0.75f, GLOBE_APPEAR_TIME = 0.4f;
static constexpr float ROTATION_AMOUNT = 12, SHAKE_TIME = 0.3f;
static constexpr float MOVE_TO_CENTER_TIME = 0.75f, FLIGHT_HEIGHT = -300;
static constexpr int AUDIBLE_SHAKES = 2;  // further shakes are silent, so that they don't annoy the player

// --- Appearing

void SnowGlobe::InitGlobe(Vector2 anchoredPos, std::function<void()> explodeCallback) {
    initAnchoredPos = anchoredPos;
    OnGlobeExploded = std::move(explodeCallback);
    initGlowColor = glow->GetColor();
    trail = trailParticles->Object()->Parent();
    // As a sibling of the globe, the trail doesn't turn or grow with it, and the local positions
    // of both are measured from the same parent.
    trail->SetParent(Object()->Parent());
    trail->SetSiblingIndex(0);
    ResetSnowGlobe();
}

void SnowGlobe::OnDestroy() {
    // The trail is no longer a child of the globe, so it has to be destroyed separately.
    if (trail) trail->Destroy();
}

void SnowGlobe::ResetSnowGlobe() {
    Tween::Cancel(Object());
    notifySoundsCounter = 0;
    UpdateGlow(0);
    Object()->SetLocalScale(0);
    Get<Rectangle>()->SetAnchoredPosition(initAnchoredPos);
    // currentLayerIndex keeps its value here, so showing the same layer again needs forceUpdate.
    for (Image* layer : snowLayers) layer->Object()->Hide();
}

void SnowGlobe::TryUpdateGlobeVisuals(float fraction, bool forceUpdate) {
    // With 4 layers, a fraction of 0.6 gives 2.4, which is rounded to 2, so snowLayers[1] is
    // shown. The clamp keeps the index within the list.
    const int index = int(Maths::RoundHalfToEven(float(snowLayers.size()) * std::clamp(fraction, 0.f, 1.f)));
    if (index == currentLayerIndex && !forceUpdate) return;
    currentLayerIndex = index;
    if (index < 1) return;
    Image* visibleLayer = snowLayers[index - 1];
    for (Image* layer : snowLayers) layer->Object()->SetShown(layer == visibleLayer);
    visibleLayer->SetColor(WHITE.WithAlpha(0));
    Tween::Alpha(visibleLayer, 1, 0.5f);
}

void SnowGlobe::Appear(std::function<void()> callback) {
    const BackstageRoomController* arcade = BackstageRoomController::Instance();
    if (arcade && !BackstageRoomController::IsRoomVisited())
        arcade->backstageTutorial->OnComplete.Add(this, [this, callback] { Grow(0, callback); });
    else
        Grow(GLOBE_APPEAR_DELAY, std::move(callback));
}

void SnowGlobe::Grow(float delay, std::function<void()> callback) {
    snowParticles->Play();
    Tween::Cancel(Object());
    Tween::Scale(Object(), 1, GLOBE_APPEAR_TIME, {.delay = delay, .then = std::move(callback)});
}

// --- Waiting for a tap

void SnowGlobe::SetAsReadyToExplode() {
    isReadyToExplode = true;
    StopSequences();
    Start(Attracting());
    snowParticles->Stop();
    AnalyticsTracker::TrackSnowGlobeFilled();
}

// Hiding the snow globe stops its animations, so start them again when it is shown.
void SnowGlobe::OnEnable() {
    if (isExplosionSequenceActive) Start(Exploding());
    if (!isReadyToExplode) return;
    // A shake may have been stopped halfway, at an angle.
    Object()->SetLocalTurn(0);
    SetAsReadyToExplode();
}

Sequence SnowGlobe::Attracting() {
    while (true) {
        co_await Shake();
        co_await 0.5;
        co_await Pulsate();
        co_await 0.5;
    }
}

Sequence SnowGlobe::Shake() {
    Tween::Cancel(Object());
    Object()->SetLocalScale(1);  // `Pulsate` may have stopped at another scale
    UpdateGlow(0);
    // One count covers a shake and the pulses that follow it, so from the third round on both are
    // silent.
    notifySoundsCounter++;
    for (int swing = 0; swing < 3; swing++) {
        PlaySfx(shakeSfx, SoundController::RANDOM_PITCH);
        for (const float angle : {-ROTATION_AMOUNT, ROTATION_AMOUNT}) {
            Tween::TurnTo(Object(), angle, SHAKE_TIME);
            co_await SHAKE_TIME;
        }
    }
    Tween::TurnTo(Object(), 0, 0.2f);
}

Sequence SnowGlobe::Pulsate() {
    constexpr int PULSES = 4;
    constexpr float PULSE_TIME = 0.5f;
    Tween::Scale(Object(), 1.1f, PULSE_TIME,
                 {.rounds = PULSES, .thereAndBack = true, .step = [this](float ratio) { UpdateGlow(ratio); }});
    for (int pulse = 0; pulse < PULSES; pulse++) {
        PlaySfx(pulsateSfx, 1);
        co_await PULSE_TIME;
    }
}

void SnowGlobe::UpdateGlow(float value) {
    glow->SetColor(initGlowColor.WithAlpha(initGlowColor.a * value));
}

void SnowGlobe::PlaySfx(const std::shared_ptr<SoundClip>& clip, float customPitch) {
    if (notifySoundsCounter > AUDIBLE_SHAKES) return;
    voice.Stop();
    voice = SoundController::PlaySound(clip, {.pitch = customPitch});
}

// --- Bursting

void SnowGlobe::OnPointerDown(const PointerEvent&) {
    // The flag is cleared at once, so a second tap during the flight does nothing.
    if (std::exchange(isReadyToExplode, false)) Explode();
}

void SnowGlobe::Explode() {
    AnalyticsTracker::TrackSnowGlobeUsed();
    isExplosionSequenceActive = true;
    StopSequences();
    voice.Stop();
    SoundController::PlaySound(clickSfx);
    Start(Exploding());
}

Sequence SnowGlobe::Exploding() {
    const Vector3 start = Object()->LocalPosition();
    trail->SetLocalPosition(start);
    trailParticles->Play();
    Tween::Cancel(Object());
    Tween::TurnTo(Object(), 9, MOVE_TO_CENTER_TIME / 2, {.ease = Ease::OutQuad});
    Tween::TurnTo(Object(), 0, MOVE_TO_CENTER_TIME / 2, {.ease = Ease::InQuad, .delay = MOVE_TO_CENTER_TIME / 2});
    Tween::Scale(Object(), 2.5f, MOVE_TO_CENTER_TIME,
                 {.ease = Ease::InQuad, .step = [this](float ratio) { UpdateGlow(ratio); }});
    SoundController::PlaySound(moveSfx);
    for (float elapsed = 0, progress = 0; progress < 1; elapsed += Clock::DeltaTime()) {
        // Halfway through the time, at 0.375 s, the eased progress is only 0.25. The limit of 1
        // makes the last step end exactly at the centre.
        progress = Eased(Ease::InQuad, std::min(elapsed / MOVE_TO_CENTER_TIME, 1.f));
        Object()->SetLocalPosition(MathHelper::Parabola(start, Vector3(0), FLIGHT_HEIGHT, progress));
        trail->SetLocalPosition(Object()->LocalPosition());
        co_await NextFrame();
    }

    trailParticles->Stop();
    Tween::Scale(Object(), 2.2f, 0.3f);
    co_await 0.3;
    SoundController::PlaySound(explodeSfx);
    Tween::Scale(Object(), 2.5f, 0.15f, {.ease = Ease::OutBack});
    co_await 0.15;

    explosionFxPrefab->Copy(Object()->Parent());
    ResetSnowGlobe();
    // This must come before the callback: SnowGlobeEffect::ShowEffect returns without doing
    // anything while the sequence counts as active.
    isExplosionSequenceActive = false;
    OnGlobeExploded();
}
