// The player's switches for music, sounds, vibration and notifications. They are part of the saved data.
#pragma once

#include <string>

#include "engine/scene/Event.h"

enum class IndicatorType { Music, Sounds, Vibration, Notifications };

class IndicatorController {
public:
    enum IndicatorSaveFlags { EnabledFlag = 1, ValueFlag = 2 };
    static constexpr int DEFAULT_STATE = EnabledFlag | ValueFlag;

    explicit IndicatorController(IndicatorType type, int defaultState = DEFAULT_STATE);

    // Whether this setting, such as the music, is switched on.
    bool Value() const { return state & ValueFlag; }
    void SetValue(bool value);
    // Whether the player is offered a switch for this setting.
    bool Enabled() const { return state & EnabledFlag; }
    void SetEnabled(bool enabled);

    // Must be called when another saved game has been loaded.
    void ReadAgain();

    // Raised with the new state when `Value()` or `Enabled()` has changed.
    Event<bool> OnValueChanged, OnEnabledChanged;

private:
    bool SetFlag(IndicatorSaveFlags flag, bool value);

    std::string savedDataKey;
    int defaultState, state;
};

class IndicatorManager {
public:
    static IndicatorController& GetController(IndicatorType type);
    static void ReadAgain();
};
