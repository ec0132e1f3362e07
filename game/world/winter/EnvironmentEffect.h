// An effect that changes the light of a whole room for a while. It reports its strength to its controller, which
// notifies all listeners.
#pragma once

#include <functional>

#include "engine/scene/Component.h"

enum class EnvironmentEffectType { Default, ChristmasSunset };

class EnvironmentEffect : public Component {
public:
    EnvironmentEffectType effectType = EnvironmentEffectType::Default;
    AUTHORED(Component, effectType)

    using ShowCallback = std::function<void(EnvironmentEffectType, float fraction)>;

    virtual void InitEffect(ShowCallback showEffectCallback, std::function<void()> hideEffectCallback) {
        OnShowEffect = std::move(showEffectCallback);
        OnHideEffect = std::move(hideEffectCallback);
    }
    virtual void ShowEffect() { InvokeUpdateEnvironment(1); }
    virtual void HideEffect() {
        effectFraction = 0;
        if (OnHideEffect) OnHideEffect();
    }
    virtual void InvokeUpdateEnvironment(float fraction) {
        effectFraction = fraction;
        if (OnShowEffect) OnShowEffect(effectType, fraction);
    }

    float Fraction() const { return effectFraction; }  // 0: normal daylight; 1: full effect

private:
    ShowCallback OnShowEffect;
    std::function<void()> OnHideEffect;
    float effectFraction = 0;
};
