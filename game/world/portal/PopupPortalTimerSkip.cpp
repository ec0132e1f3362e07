/*
 * Shows a countdown with its skip price, then tries to spend that price on each press and reports
 * the outcome, so the callback also hears of failed payments.
 */
#include "game/world/portal/PopupPortalTimerSkip.h"

#include "game/core/sound/SoundController.h"
#include "game/economy/CoinsBar.h"

void PopupPortalTimerSkip::Initialize(const Timer& timer, int skipCost, std::function<void(bool)> callback) {
    speedUpTimer->Init(timer);
    onResult = std::move(callback);
    price = skipCost;
    coinsText->SetText(std::to_string(price));
    coinsButton->Show();
    coinsTitle->Show();
}

void PopupPortalTimerSkip::ButtonPress() {
    SoundController::PlaySound(Sounds::ButtonClick);
    if (onResult) onResult(CoinsBar::TrySpend(price, "PortalTimeSkip"));
}
