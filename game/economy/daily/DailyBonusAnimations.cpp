/*
 * Turns the number of claimed days into animations of the egg. InitEggAnimation must come first,
 * since it sets the number of pieces that TryShowExplodingEgg and ClaimPart check before they play
 * anything.
 */
#include "game/economy/daily/DailyBonusAnimations.h"

#include "engine/scene/Tween.h"
#include "engine/system/Log.h"
#include "game/economy/daily/DailyBonus.h"

TrackClip DailyBonusEggAnimationsUI::GetAnimation(DailyBonusEggAnimations name, int) {
    // The order must match the enum, since the value is the position in this list: BindingComplete
    // is 8 and picks completeBind.
    return Pick(name, {appearAndShatter, partAppear1, partAppear2, partAppear3, partAppear4, partAppear5, partAppear6,
                       partAppear7, completeBind, noCracks});
}

// In `DailyBonusEggAnimations`, the number of an animation is also the number of pieces that are in the egg at its end,
// from 0 for `AppearAndShatter` to 7 for `PartAppear7`.
void DailyBonusAnimations::InitEggAnimation(int count) {
    parts = count;
    // With all 7 pieces the egg is shown without cracks, not as at the end of PartAppear7.
    const bool isWhole = count == DailyBonus::MAX_DAYS;
    animations->SetAnimationStateComplete(
        isWhole ? DailyBonusEggAnimations::RemoveCracks : DailyBonusEggAnimations(count), 0);
}

void DailyBonusAnimations::TryShowExplodingEgg() {
    if (parts == 0) animations->PlayAnimation(DailyBonusEggAnimations::AppearAndShatter, false)->blend = 0;
}

void DailyBonusAnimations::GlueUpEgg() {
    animations->PlayAnimation(DailyBonusEggAnimations::RemoveCracks, true);
}

void DailyBonusAnimations::ShowCompletedEgg() {
    animations->PlayAnimation(DailyBonusEggAnimations::BindingComplete, true);
}

void DailyBonusAnimations::ClaimPart(int part, std::function<void()> callback) {
    // Tests whether a number was set, not whether it is 0, so the first piece can be claimed from
    // an egg with 0 pieces. When a call is rejected here or below, the callback isn't called.
    if (!parts) return Log::Error("Daily bonus not initialized");
    if (part < 1 || part > DailyBonus::MAX_DAYS) return Log::Info("somethings wrong");
    parts = part;
    animations->PlayAnimation(DailyBonusEggAnimations(part), 0, std::move(callback));
}

void DailyBonusAnimations::Hide(float duration) {
    Tween::Scale(Object(), 0, duration, {.ease = Ease::InBack});
}
