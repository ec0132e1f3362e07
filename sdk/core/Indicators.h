// The player's switches for music, sounds, vibration and notifications.
#pragma once

#include "engine/scene/Event.h"

enum class IndicatorType { Music, Sounds, Vibration, Notifications };

class IndicatorController {
public:
    bool Value() const { return value; }
    void SetValue(bool value);
    Event<bool> OnValueChanged;

private:
    bool value = true;
};

class IndicatorManager {
public:
    static IndicatorController& GetController(IndicatorType type);
};
