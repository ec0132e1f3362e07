/*
 * Keeps the values of a progress bar and a slider between 0 and 1; the bar shows a change in its
 * next update, the slider at once.
 */
#include "engine/ui/ProgressBar.h"

#include <algorithm>
#include <utility>

void ProgressBar::SetValue(float newValue) {
    newValue = std::clamp(newValue, 0.f, 1.f);
    if (newValue == value) return;
    value = newValue;
    isChanged = true;
}

void ProgressBar::Refresh() {
    isChanged = false;
    if (fill) fill->SetFill(value);
    // Adding 0.5 rounds to the nearest percent, so 0.996 already reads "100%" although the bar
    // isn't full.
    if (label) label->SetText(std::to_string(int(value * 100 + 0.5f)) + "%");
}

void ProgressBar::OnUpdate() {
    if (std::exchange(isFull, false)) OnDone();
    if (!isChanged) return;
    Refresh();
    isFull = value >= 1;
}

void Slider::SetValue(float newValue) {
    value = std::clamp(newValue, 0.f, 1.f);
    if (fill) fill->SetAnchors({0, 0}, {value, 1});
    if (handle) handle->SetAnchors({value, 0.5f}, {value, 0.5f});
}
