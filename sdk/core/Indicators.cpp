/*
 * Keeps one switch for each `IndicatorType`, indexed by the type's number, so a fifth type needs a
 * larger array.
 */
#include "sdk/core/Indicators.h"

#include <array>

#include "engine/system/PerRun.h"

static PerRun<std::array<IndicatorController, 4>> indicators;

IndicatorController& IndicatorManager::GetController(IndicatorType type) {
    return indicators->at(size_t(type));
}

void IndicatorController::SetValue(bool newValue) {
    if (value == newValue) return;
    value = newValue;
    OnValueChanged(value);
}
