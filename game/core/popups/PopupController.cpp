/*
 * Runs a popup from its appearance to its closing. Enabling it starts the growing animation,
 * cancels drags beneath it and asks PopupsManager to fade in. After that, `popupType` decides what
 * the button does: start a rewarded advert, or close. An advert answers later with a success flag,
 * and only success gives the reward and closes the popup. A purchase waits in `buyData`, which is
 * emptied before its callback runs, so that one sale gets one answer.
 */
#include "game/core/popups/PopupController.h"

#include "engine/draw/Camera.h"
#include "engine/scene/Tween.h"
#include "engine/system/Log.h"
#include "engine/ui/Touches.h"
#include "game/core/MainConfig.h"
#include "game/core/popups/PopupsManager.h"
#include "game/core/popups/Purse.h"
#include "game/core/save/PlayerDataManager.h"
#include "game/core/services/AdViewer.h"
#include "game/core/services/AnalyticsTracker.h"
#include "game/core/sound/SoundController.h"

// --- Opening and closing

void PopupController::OnEnable() {
    Touches::IgnoreSecondTap();
    Tween::Cancel(Object());
    // Without the animation the popup counts as finished at once; otherwise `clickAnywhere` has no
    // effect while it grows.
    finishedAnimating = !animateIn;
    if (animateIn) {
        Object()->SetLocalScale(0);
        Tween::Scale(Object(), 1, APPEAR_TIME, {.ease = Ease::OutBack, .then = [this] { FinishAnimating(); }});
    }
    if (auto* below = Scene::Find<IUnderPopups>(); below && !keepOtherPopups) below->CancelDrags();
    if (popupType == Popups::Buy) SetBuyData();
    if (auto* manager = PopupsManager::Instance()) manager->FadeIn(APPEAR_TIME);
}

// Stops the growing animation, so that a popup that is closed early doesn't call `FinishAnimating`.
void PopupController::OnDisable() {
    Touches::IgnoreSecondTap();
    Tween::Cancel(Object());
}

void PopupController::OnUpdate() {
    if (clickAnywhere && finishedAnimating && Touches::PointerPressed()) Close();
}

void PopupController::Close() {
    if (auto* manager = PopupsManager::Instance()) manager->FadeOut();
    SoundController::PlaySound(Sounds::ButtonClick);
    // A purchase still waiting here was not made, so its callback gets false. After a successful
    // Buy, `buyData` is already empty and nothing more is reported.
    if (const auto unsold = std::exchange(buyData, {}); unsold && unsold->onCompleted) unsold->onCompleted(false);
    OnClose();
}

// Hides the popup without the sound, the fade-out and the purchase answer that Close adds;
// ForceClose relies on this shorter way.
void PopupController::OnClose() {
    Object()->Hide();
    OnPopupClose();
}

void PopupController::ForceClose() {
    // A popup that is already hidden is left alone, so OnPopupClose doesn't run again for it.
    if (Object()->IsShownItself()) OnClose();
}

// --- Contents

void PopupController::InitPopupData(const RewardData& data) {
    const auto write = [](const Ref<Label>& label, int number) {
        // Popups needn't have every label; those not set in the scene are skipped.
        if (label) label->SetText(std::to_string(number));
    };
    write(score, data.score);
    write(highscore, data.highscore);
    write(coinsCollected, data.coinsCollected);
    for (const Ref<IPetView>& view : {skeleton, secondarySkeleton})
        if (view) view->Init(data.skinName);
}

void PopupController::SetBuyData() {
    // OnEnable calls this for Popups::Buy, so `buyData` has to be set before the popup is shown.
    if (!buyData) return Log::Error("Buy data not found");
    if (buyIcon) {
        buyIcon->SetPicture(buyData->icon);
        buyIcon->Object()->SetLocalScale(buyData->iconScale);
    }
    if (buyPriceText) buyPriceText->SetText(std::to_string(buyData->price));
}

void PopupController::SetAnimalBaby(ISkippableEgg* egg) {
    // Kept for ButtonPress and SkipEggHatchTimer, which both accept that there is no egg.
    shownEgg = egg;
    if (egg && egg->HatchTimer() && speedUp) speedUp->Init(*egg->HatchTimer());
}

// --- Buttons

void PopupController::ButtonPress() {
    SoundController::PlaySound(Sounds::ButtonClick);
    // Makes a callback for the end of an advert. It does nothing if this popup was destroyed during the advert.
    const auto answer = [this](void (PopupController::*reward)(bool)) {
        return [popup = Ref<PopupController>(this), reward](bool success) {
            if (popup) (popup.Get()->*reward)(success);
        };
    };
    switch (popupType) {
        case Popups::AdSkipEggHatching:
            return AdViewer::PlayAdRewarded(MainConfig::AD_LOCATION_SPEEDUP,
                                            answer(&PopupController::SkipEggHatchTimer), "Skip egg timer",
                                            shownEgg ? NameOf(shownEgg->PetType()) : "");
        case Popups::WatchAdGetCoins:
            return AdViewer::PlayAdRewarded(MainConfig::AD_LOCATION_GETCOINS, answer(&PopupController::RewardCoins),
                                            "Get Coins");
        case Popups::BonusCoins:
        case Popups::PrivacyPolicy:
            return Close();
        default:
            return;
    }
}

void PopupController::SkipEggHatchTimer(bool success) {
    // After an unsuccessful advert the popup stays open, so the player can press the button again.
    if (!success) return;
    // The egg is asked for its timer only now, after the advert. If there is none, no time is
    // skipped, but the popup still closes.
    if (Timer* timer = shownEgg ? shownEgg->HatchTimer() : nullptr) {
        timer->AddToSkipMinutes(SpeedUpTimer::MINUTES);
        // Comes after the addition, so that the saved minutes include the new ones.
        PlayerDataManager::SetEggSkipTime(shownEgg->PetNumber(), timer->skipMinutes);
        AnalyticsTracker::TrackEventFirstTime("WatchedAdToSpeedUpEgg", "Watched Ad To Speed Up Egg");
    }
    Close();
}

void PopupController::RewardCoins(bool success) {
    if (!success) return;
    const Camera* camera = Camera::Main();
    // The scene beneath receives the reward together with the popup's place in the world. Without
    // such a scene or a camera, the sound is played and the coins are credited here.
    if (auto* below = Scene::Find<IUnderPopups>(); below && camera) {
        below->CoinsAdWatched(watchAdCoinReward, camera->ToWorld(Object()->Position()));
    } else {
        SoundController::PlaySound(Sounds::EarnCoin);
        Purse::Earn(watchAdCoinReward);
    }
    AnalyticsTracker::TrackCoinsEarned("Ad", watchAdCoinReward);
    AnalyticsTracker::TrackEventFirstTime("WatchedAdToGetCoins", "Watched Ad To Get Coins");
    Close();
}

void PopupController::Buy() {
    if (!buyData) {
        Log::Error("Buy data not found");
    } else if (Purse::TrySpend(buyData->price, "Dressup Item")) {
        // Taking the data out first keeps the Close below from reporting the sold item as unsold.
        // If the coins don't suffice, the data stays, and Close answers false.
        if (const auto sold = std::exchange(buyData, {}); sold->onCompleted) sold->onCompleted(true);
    } else {
        Log::Error("Not enough coins");
    }
    Close();
}
