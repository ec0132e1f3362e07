/*
 * Keeps each switch as two bits of one saved number and raises an event when a bit changes.
 * `SetValue` and `SetEnabled` go through `SetFlag`, which stores the new state before the event is
 * raised. `IndicatorManager` creates the controllers on first use.
 */
#include "sdk/core/save/Indicators.h"

#include <map>
#include <stdexcept>

#include "engine/system/Names.h"
#include "engine/system/PerRun.h"
#include "sdk/core/save/SavedData.h"

static PerRun<std::map<IndicatorType, IndicatorController>> indicators;

// `savedDataKey` must stay declared before `state`, because members are initialised in the order
// of their declaration and reading `state` needs the key.
IndicatorController::IndicatorController(IndicatorType type, int defaultState)
    : savedDataKey("VemraIndicator_" + std::string(NameOf(type))),
      defaultState(defaultState),
      state(SavedData::GetInt(savedDataKey, defaultState)) {}

void IndicatorController::SetValue(bool value) {
    if (SetFlag(ValueFlag, value)) OnValueChanged(value);
}

void IndicatorController::SetEnabled(bool enabled) {
    if (SetFlag(EnabledFlag, enabled)) OnEnabledChanged(enabled);
}

void IndicatorController::ReadAgain() {
    // Replace the state before raising events, so that handlers already see the new one.
    const int before = std::exchange(state, SavedData::GetInt(savedDataKey, defaultState));
    // XOR leaves only the bits that differ: from 3 to 1 it gives 2, so only `OnValueChanged` is
    // raised, with false.
    if ((before ^ state) & ValueFlag) OnValueChanged(Value());
    if ((before ^ state) & EnabledFlag) OnEnabledChanged(Enabled());
}

bool IndicatorController::SetFlag(IndicatorSaveFlags flag, bool value) {
    if (bool(state & flag) == value) return false;
    // The flag is known to differ here, so flipping it sets the wanted value: switching off
    // `ValueFlag` turns 3 into 1.
    state ^= flag;
    SavedData::SetInt(savedDataKey, state);
    SavedData::SaveSoon();
    return true;
}

IndicatorController& IndicatorManager::GetController(IndicatorType type) {
    if (indicators->empty()) {
        indicators->try_emplace(IndicatorType::Music, IndicatorType::Music);
        indicators->try_emplace(IndicatorType::Sounds, IndicatorType::Sounds);
        // `EnabledFlag` is left out, so that the player isn't offered a switch for vibration, which this game doesn't
        // have.
        indicators->try_emplace(IndicatorType::Vibration, IndicatorType::Vibration, IndicatorController::ValueFlag);
        indicators->try_emplace(IndicatorType::Notifications, IndicatorType::Notifications);
    }
    const auto found = indicators->find(type);
    if (found == indicators->end()) throw std::invalid_argument("Indicator not added to list");
    return found->second;
}

void IndicatorManager::ReadAgain() {
    // Does nothing before the first `GetController`, which reads the current saved data anyway.
    for (auto& [type, indicator] : *indicators) indicator.ReadAgain();
}
