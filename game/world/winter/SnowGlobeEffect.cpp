/*
 * Switches a room between day and a snowy evening. A burst globe calls ExplodedGlobeCallback,
 * which saves the time and fades the evening in; OnUpdate counts the seconds and calls HideEffect,
 * which fades it out and brings the globe back. Each step of a fade passes through
 * InvokeUpdateEnvironment, where 0 is day and 1 is evening. The flags isSnowing, isShowing and
 * isHiding decide which path ShowEffect and HideEffect take, so the order in which they are set
 * matters.
 */
#include "game/world/winter/SnowGlobeEffect.h"

#include "engine/scene/Maths.h"
#include "engine/scene/Tween.h"
#include "engine/system/Clock.h"
#include "game/core/save/PlayerDataManager.h"
#include "game/world/BaseRoomController.h"
#include "game/world/scenery/MainRoomLights.h"

static constexpr float SHOW_TIME = 0.2f, HIDE_TIME = 0.5f;
static constexpr float LIGHTS_SHOW_DELAY = 1, LIGHTS_SHOW_TIME = 0.2f, LIGHTS_HIDE_TIME = 0.1f;
static constexpr float LANTERNS_SHOW_DELAY = 0.2f, LANTERNS_SHOW_TIME = 0.5f;

void EffectSprite::ColorLerp(float fraction) {
    // The colour is stored on the first call only, because later the sprite has a faded one.
    if (!initColor) initColor = sr->GetColor();
    sr->SetColor(Maths::Lerp(initColor->WithAlpha(0), *initColor, fraction));
}

void BackgroundColor::Init(const std::vector<Ref<Sprite>>& layer) {
    renderers.clear();
    for (const auto& sprite : layer) renderers.emplace_back(sprite, Tint());
}

void BackgroundColor::SetColor(float fraction) {
    // At 0 the light is white, which gives back the original colours. If a channel of the evening
    // colour is 0.4, a fraction of 0.5 lights it with 0.7.
    for (auto& [sprite, tint] : renderers) tint.Lay(*sprite, Maths::Lerp(WHITE, color, fraction));
}

// --- Loading and unloading

void SnowGlobeEffect::InitEffect(ShowCallback startEffectCallback, std::function<void()> endEffectCallback) {
    EnvironmentEffect::InitEffect(std::move(startEffectCallback), std::move(endEffectCallback));
    if (const BackgroundLoader* backdrop = BaseRoomController::BgLoader())
        for (BackgroundColor& layer : bgColors)
            if (const auto sprites = backdrop->TryGetSpriteRenderers(layer.bgType)) layer.Init(*sprites);
    SetEffectSpritesShown(false);
    // Attached to the camera, the snow moves along with the view.
    snowParticles->Object()->SetParent(Camera::Main()->Object());
    snowParticles->Object()->SetLocalPosition(particlePosOnCamera);
    snowGlobe = Copy(snowGlobePrefab, BaseRoomController::UiManager()->UiButtonsParent());
    snowGlobe->Object()->SetSiblingIndex(0);
    snowGlobe->InitGlobe(globePosOnCanvas, [this] { ExplodedGlobeCallback(); });

    DateTime burst;
    const double elapsed = PlayerDataManager::TryGetSnowStartTime(burst) ? Clock::Now() - burst : 0;
    // A burst 50 s ago means that it snows for another 70 s. With no saved time, or one in the
    // future because the clock was set back, elapsed isn't positive and the globe is shown
    // instead.
    isSnowing = elapsed > 0 && elapsed < SNOW_TIME;
    if (!isSnowing) return ShowSnowGlobe();
    snowTimer = float(elapsed);
    SetParticlesPrewarm(true);
    ShowEffect();
}

void SnowGlobeEffect::DestroyEffect() {
    // The globe and the snow were given other parents in InitEffect, so they don't disappear
    // together with this object.
    snowGlobe->Object()->Destroy();
    snowParticles->Object()->Destroy();
    Object()->Destroy();
}

void SnowGlobeEffect::ShowSnowGlobe() {
    // The update is forced because the globe's reset hides its layers but still remembers the full
    // one as current.
    snowGlobe->TryUpdateGlobeVisuals(1, true);
    snowGlobe->Appear([globe = snowGlobe] { globe->SetAsReadyToExplode(); });
}

// --- The snowfall

void SnowGlobeEffect::ExplodedGlobeCallback() {
    PlayerDataManager::SetSnowStartTime(Clock::Now());
    // ShowEffect must run before isSnowing is set, or it would jump straight to full evening
    // instead of fading.
    ShowEffect();
    isSnowing = true;
    snowTimer = 0;
}

void SnowGlobeEffect::ShowEffect() {
    // A fade to day that is still running would hide the sprites again when it ends.
    if (std::exchange(isHiding, false)) Tween::Cancel(Object());
    if (snowGlobe->IsSequenceActive() || isShowing) return;
    snowParticles->Play();
    SetEffectSpritesShown(true);
    if (isSnowing) {  // it was already snowing when the player entered the room
        InvokeUpdateEnvironment(1);
        return ShowLights(0);
    }
    isShowing = true;
    FadeTo(1, SHOW_TIME, [this] {
        isShowing = false;
        ShowLights(LIGHTS_SHOW_DELAY);
    });
}

void SnowGlobeEffect::OnUpdate() {
    if (isSnowing && (snowTimer += Clock::DeltaTime()) >= SNOW_TIME) HideEffect();
}

void SnowGlobeEffect::HideEffect() {
    if (std::exchange(isHiding, true)) return;
    isShowing = false;
    if (std::exchange(isSnowing, false)) {
        // Save that the snowfall is over, or it would also snow in the next room.
        PlayerDataManager::SetSnowStartTime(Clock::Now() - SNOW_TIME);
        ShowSnowGlobe();
    }
    SetParticlesPrewarm(false);
    StopSnowParticles();
    HideLights();
    FadeTo(0, HIDE_TIME, [this] {
        isHiding = false;
        SetEffectSpritesShown(false);
        EnvironmentEffect::HideEffect();
    });
}

// --- Colours, snowflakes and lights

void SnowGlobeEffect::FadeTo(float fraction, float time, std::function<void()> then) {
    Tween::Cancel(Object());
    // Applies the present state at once, so that sprites which were just shown don't appear in
    // full colour before the fade's first step. Starting from Fraction() also lets a fade that was
    // interrupted turn back without a jump.
    InvokeUpdateEnvironment(Fraction());
    Tween::Value(this, Fraction(), fraction, time, [this](float value) { InvokeUpdateEnvironment(value); },
                 {.then = std::move(then)});
}

void SnowGlobeEffect::InvokeUpdateEnvironment(float fraction) {
    EnvironmentEffect::InvokeUpdateEnvironment(fraction);
    for (BackgroundColor& layer : bgColors) layer.SetColor(fraction);
    for (EffectSprite* sprite : effectSprites) sprite->ColorLerp(fraction);
    for (Lantern* each : lanterns) each->lantern->SetColor(Maths::Lerp(WHITE, objColor, fraction));
}

void SnowGlobeEffect::SetEffectSpritesShown(bool shown) {
    for (EffectSprite* sprite : effectSprites) sprite->Object()->SetShown(shown);
}

void SnowGlobeEffect::SetParticlesPrewarm(bool prewarm) {
    snowParticles->prewarm = prewarm;
    extraExplosionParticles->SetShown(!prewarm);
}

// Stops the snowfall, and makes the existing snowflakes disappear within a second.
void SnowGlobeEffect::StopSnowParticles() {
    snowParticles->Stop();
    // No flake has more time left than the longest starting life, so the quotient is at most 1.
    // With a longest life of 8 s, a flake with 6 s left gets 0.75 s.
    for (Particles* snow : snowParticles->Object()->GetAllInChildren<Particles>())
        for (Particle& flake : snow->Living()) flake.left /= snow->startLife.high;
}

// The delay applies only to the room's lights and spotlights. After a burst they wait 1 s, while
// the lanterns start after 0.2 s and the tree starts at once.
void SnowGlobeEffect::ShowLights(float delay) {
    MainRoomLights::TurnOn(LIGHTS_SHOW_TIME, delay);
    for (RoomSpotlight* spotlight : spotlights) spotlight->Show(LIGHTS_SHOW_TIME, delay);
    for (Lantern* lantern : lanterns) lantern->ShowLight(LANTERNS_SHOW_TIME, LANTERNS_SHOW_DELAY);
    if (christmasTree) christmasTree->TurnOn(LIGHTS_SHOW_TIME, 0);
}

void SnowGlobeEffect::HideLights() {
    MainRoomLights::TurnOff(LIGHTS_HIDE_TIME);
    for (RoomSpotlight* spotlight : spotlights) spotlight->Hide(LIGHTS_HIDE_TIME);
    for (Lantern* lantern : lanterns) lantern->HideLight(LIGHTS_HIDE_TIME);
    if (christmasTree) christmasTree->TurnOff(HIDE_TIME);
}
