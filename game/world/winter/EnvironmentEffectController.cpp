/*
 * Loads the seasonal objects when they are needed and passes the strength of the light on to all
 * listeners. The snow globe effect reports through the callbacks set in `InitEffects`;
 * `SetEnvironment` and `ResetEnvironment` then update `currentEffect` and raise
 * `OnUpdateEnvironment`. Objects that missed the event ask `TryUpdateVisuals` instead.
 * `UnloadAssets` clears the references, so a later call can load everything again.
 */
#include "game/world/winter/EnvironmentEffectController.h"

#include "engine/scene/Maths.h"
#include "engine/scene/Template.h"
#include "engine/skeleton/Figure.h"
#include "engine/system/Log.h"
#include "game/core/MainConfig.h"
#include "game/world/BaseRoomController.h"
#include "game/world/winter/ChristmasClothesMachine.h"
#include "game/world/winter/SnowGlobeEffect.h"

// --- Loading and unloading

void EnvironmentEffectController::Init() {
    if (Instance()) Instance()->InitEffects();
}

void EnvironmentEffectController::InitEffects() {
    // `Init` and `OnRoomReady` both lead here, so an effect that already exists is kept.
    if (MainConfig::EVENT_THEME != EventTheme::Christmas || snowGlobeEffect) return;
    const Ref<SnowGlobeEffect> original = Template::Find<SnowGlobeEffect>(pathToSnowGlobeEffect);
    if (!original) return Log::Error("There is no template with a SnowGlobeEffect at " + pathToSnowGlobeEffect);
    snowGlobeEffect = Copy(original, Object());
    snowGlobeEffect->InitEffect(std::bind_front(&EnvironmentEffectController::SetEnvironment, this),
                                [this] { ResetEnvironment(); });
}

// Loads the clothes machine before the room's size is measured, because the machine makes the room wider.
void EnvironmentEffectController::OnRoomLoad() {
    if (MainConfig::EVENT_THEME == EventTheme::Christmas && BaseRoomController::GetRoomType() == RoomType::Main)
        LoadMachine();
}

ChristmasClothesMachine* EnvironmentEffectController::ClothesMachine() {
    return Instance() ? Instance()->LoadMachine() : nullptr;
}

ChristmasClothesMachine* EnvironmentEffectController::LoadMachine() {
    // The room load and `ClothesMachine` share one machine, whichever asks first. After a failure
    // the reference stays null, and the next call tries again.
    if (clothesMachine) return clothesMachine;
    try {
        const Ref<ChristmasClothesMachine> original = Template::Find<ChristmasClothesMachine>(PATH_TO_CLOTHES_MACHINE);
        // Thrown so that a missing template is logged in the same way as a failed copy.
        if (!original) throw std::runtime_error("(its template doesn't exist)");
        clothesMachine = Copy(original, Object());
    } catch (const std::exception& failure) {
        Log::Error(std::string("Error instantiating christmas clothes machine ") + failure.what());
    }
    return clothesMachine;
}

Sequence EnvironmentEffectController::UnloadAssets() {
    if (!Instance()) co_return;
    // Both references are cleared before the wait below, so that nobody gets an object that is
    // about to disappear.
    const auto effect = std::exchange(Instance()->snowGlobeEffect, nullptr);
    const auto machine = std::exchange(Instance()->clothesMachine, nullptr);
    if (!effect && !machine) co_return;
    if (effect) effect->DestroyEffect();
    if (machine) machine->Object()->Destroy();
    co_await NextFrame();  // only then are the destroyed objects gone, so that their images can be released
    Template::ReleaseUnused();
    Assets::ReleaseUnused();
}

// --- The light

EnvironmentEffectType EnvironmentEffectController::CurrentEffectType() const {
    return currentEffect ? currentEffect->effectType : EnvironmentEffectType::Default;
}

// Without a controller the result is empty and objects keep their colours. Without an active
// effect it is daylight with fraction 0, which lets a listener that was disabled during the snow
// remove its old tint.
std::optional<EnvironmentEffectController::Visuals> EnvironmentEffectController::TryUpdateVisuals() {
    if (!Instance()) return {};
    const EnvironmentEffect* effect = Instance()->currentEffect;
    if (!effect) return Visuals{};
    if (effect->effectType == EnvironmentEffectType::Default) return {};
    return Visuals{effect->effectType, effect->Fraction()};
}

Color EnvironmentEffectController::GetItemColor(EnvironmentEffectType type, float fraction) {
    // White means no tint. Otherwise the colour moves from white to `objColor`: a red value of 0.6
    // gives 0.8 at fraction 0.5.
    if (!Instance() || !Instance()->snowGlobeEffect || type != EnvironmentEffectType::ChristmasSunset) return WHITE;
    return Maths::Lerp(WHITE, Instance()->snowGlobeEffect->objColor, fraction);
}

void EnvironmentEffectController::UpdateItemColor(EnvironmentEffectType type, float fraction, Figure& skeleton) {
    if (Instance()) skeleton.SetColor(GetItemColor(type, fraction));
}

void EnvironmentEffectController::SetEnvironment(EnvironmentEffectType type, float fraction) {
    // The old effect must be hidden before the new one is stored. The base `HideEffect` calls
    // `ResetEnvironment`, which clears `currentEffect` and reports daylight, and would otherwise
    // wipe out the new state.
    if (currentEffect && type != CurrentEffectType()) currentEffect->HideEffect();
    currentEffect = type == EnvironmentEffectType::ChristmasSunset ? snowGlobeEffect.Get() : nullptr;
    OnUpdateEnvironment(type, fraction);
}

void EnvironmentEffectController::ResetEnvironment() {
    currentEffect = nullptr;
    OnUpdateEnvironment(EnvironmentEffectType::Default, 0);
}
