/*
 * Handles one spray can or the shower head, from its lock and remaining uses to the spraying
 * itself. A touch on an unlocked can starts consuming, `OnUpdate` advances the timer while it is
 * held, and `CompleteConsume` ends the spray and reports whether the full time was reached. A
 * touch on a priced can leads to `TryUnlock` instead. Count and lock are written to the player's
 * data as they change, except that an emptied can's lock is left to the controller.
 */
#include "game/styling/salon/hair/HairColoringSprayCan.h"

#include "engine/scene/Tween.h"
#include "engine/system/Clock.h"
#include "engine/system/Random.h"
#include "game/core/save/PlayerDataManager.h"
#include "game/core/services/AnalyticsTracker.h"
#include "game/economy/CoinsBar.h"

static constexpr float BADGE_TIME = 0.35f;
static constexpr float RESTING_TURN = 45, SPRAYING_TURN = 10;
static constexpr float OUT_OF_SIGHT_X = 13;

void HairColoringSprayCan::OnCreate() {
    DraggableObject::OnCreate();
    // Must be read before `HideBadge` sets the scale to 0, since the badge later grows back to
    // this size.
    coinLockScale = coinLock->LocalScale();
    HideBadge();
}

void HairColoringSprayCan::Initialize(ProgressBar& progressBar, bool usesUp) {
    progressBarRef = &progressBar;
    isUsedUp = usesUp;
    SetCount(PlayerDataManager::GetHairColorSprayCount(initColor));
}

// --- Lock and uses

void HairColoringSprayCan::SetLock(LockType lock) {
    lockType = lock;
    PlayerDataManager::LockHairColorSpray(initColor, lock);
}

void HairColoringSprayCan::SetCount(int count) {
    currentCount = count;
    UpdateCount();
}

void HairColoringSprayCan::SaveCount() const {
    if (!IsShowerHead()) PlayerDataManager::SetColorSprayCount(initColor, currentCount);
}

void HairColoringSprayCan::UpdateCount() {
    SaveCount();
    countText->SetText("x" + std::to_string(currentCount));
    countText->Object()->SetShown(!IsShowerHead() && currentCount > 0);
}

void HairColoringSprayCan::HideBadge() {
    Tween::Cancel(coinLock);
    coinLock->SetLocalScale(0);
}

void HairColoringSprayCan::SetFree() {
    // A free can has at least one use. Uses that are left over are kept.
    if (currentCount == 0) SetCount(1);
    SetLock(LockType::Free);
}

void HairColoringSprayCan::OpenWithoutCount() {
    // Remaining uses take precedence: a can with 2 uses becomes `Free` here, and only an empty one
    // gets the lock `None`.
    if (currentCount > 0) return SetFree();
    HideBadge();
    SetLock(LockType::None);
}

void HairColoringSprayCan::LockWithCoins(int coinsAmount) {
    // A can that still has uses is never given a price, so the player can finish them first.
    if (currentCount > 0) return SetFree();
    coinsPrice = coinsAmount;
    coinText->SetText(std::to_string(coinsAmount));
    HideBadge();
    Tween::Scale(coinLock, coinLockScale, BADGE_TIME, {.ease = Ease::OutBack});
    SetLock(LockType::CoinsLock);
}

void HairColoringSprayCan::TryUnlock() {
    if (lockType != LockType::CoinsLock) return;
    Tween::Cancel(coinLock);
    // If the player has too few coins, `TrySpend` lets the purse flash.
    if (!CoinsBar::TrySpend(coinsPrice, "HairColorSpray")) {
        // Jumps to 1.3 times the normal size and springs back, to show that the can stays locked.
        coinLock->SetLocalScale(coinLockScale * 1.3f);
        Tween::Scale(coinLock, coinLockScale, BADGE_TIME, {.ease = Ease::OutBack});
        return;
    }
    // Save the new uses now, not after the animation, because the player has already paid for them.
    currentCount = BOUGHT_USES;
    // Saves without updating the label, which appears only after the badge has shrunk. The count
    // must be set before `SetFree`, which would otherwise make it 1.
    SaveCount();
    SetFree();
    SoundController::PlaySound(Sounds::Buy);
    Tween::Scale(coinLock, 0, BADGE_TIME, {.ease = Ease::InBack, .then = [this] { UpdateCount(); }});
}

// --- Touches

void HairColoringSprayCan::OnTouchBegin(Vector3 point) {
    wasLockedAtTouch = lockType == LockType::CoinsLock;
    if (!progressBarRef || wasLockedAtTouch || isConsuming) return;
    BeginConsume();
    DraggableObject::OnTouchBegin(point);
}

// Buys the can if it had a price when the player touched it. A can that becomes empty may get a price while the player
// still holds it, and lifting the finger must not buy it then.
void HairColoringSprayCan::OnClick(Vector3) {
    if (wasLockedAtTouch) TryUnlock();
}

void HairColoringSprayCan::OnPause(bool paused) {
    // An interrupted spray counts as broken off, so it costs no use.
    if (paused) CompleteConsume(false);
}

// --- Spraying

void HairColoringSprayCan::BeginConsume() {
    isConsuming = isFloating = true;
    // Stops a slide back into view, which would pull the can away from the finger.
    Tween::Cancel(moveTweenId);
    sprayParticles->Play();
    RotateTo(SPRAYING_TURN);
    sprayCanSprite->SetOrder(1);
    HideBadge();
    countText->Object()->Hide();
    hiss = SoundController::PlayLoopSound(IsShowerHead() ? Sounds::Shower : sfx);
    OnBeginUsing(initColor);
}

// Starts dragging a can that the player has been holding since before the pet was ready.
void HairColoringSprayCan::CatchUpWithFinger() {
    BeginDragging(Object()->Position());
    OnBeginUsing(initColor);
}

void HairColoringSprayCan::OnUpdate() {
    if (isConsuming && !isDragging && draggingEnabled) CatchUpWithFinger();
    // Read before the base class updates the drag. If the finger is lifted in this frame,
    // `Consume` still runs once and can end the spray.
    const bool wasHeld = isDragging && isConsuming;
    DraggableObject::OnUpdate();
    if (wasHeld) Consume();
    if (floatOnIdle && isFloating && isReturned)
        Object()->SetY(initPos.y + floatAmplitude * float(std::sin(floatSpeed * Clock::Time() * 5)));
}

void HairColoringSprayCan::Consume() {
    timer += Clock::DeltaTime();
    progressBarRef->SetValue(timer / TIME_TO_CONSUME);
    // Reaching the full time counts as success even if the drag ends in the same frame.
    if (timer >= TIME_TO_CONSUME || !isDragging) CompleteConsume(timer >= TIME_TO_CONSUME);
}

void HairColoringSprayCan::CompleteConsume(bool success) {
    // Lets each spray end only once, so that one spray can't cost two uses or be reported twice.
    if (!std::exchange(isConsuming, false)) return;
    SoundController::StopLoopSound(hiss);
    EndDragging();
    timer = 0;
    progressBarRef->SetValue(0);
    sprayCanSprite->SetOrder(0);
    sprayParticles->Stop();
    RotateTo(RESTING_TURN);
    // The use is deducted before the count is saved and shown, and all of this precedes
    // `OnRelease`, whose listener reads the lock to set new prices.
    if (success) UseOnce();
    UpdateCount();
    OnRelease(initColor, success);
}

// Counts one use of the can. If this empties the can, `HairColoringController` decides whether it must be bought again.
void HairColoringSprayCan::UseOnce() {
    if (isUsedUp) {
        // Going from 3 uses to 2 keeps the lock, and going from 1 to 0 sets it to `None`. A can
        // without a limit stays at 0.
        currentCount = std::max(currentCount - 1, 0);
        if (currentCount == 0) lockType = LockType::None;
    }
    if (IsShowerHead())
        AnalyticsTracker::TrackCustomHairColoring("Used shower head");
    else
        AnalyticsTracker::TrackCustomHairColoring("Consumed spray can", NameOf(initColor));
}

// --- Moving

void HairColoringSprayCan::RotateTo(float degrees) {
    if (!rotateOnPickUp) return;
    Tween::Cancel(rotateTweenId);
    rotateTweenId = Tween::TurnTo(sprayCanSprite->Object(), degrees, 0.3f, {.ease = Ease::OutSine});
}

void HairColoringSprayCan::MoveAwayFromViewPort() {
    // Stays false until the can is back in its place, so it doesn't bob while it is away.
    isFloating = false;
    Tween::Cancel(moveTweenId);
    // Random durations keep the cans from moving in step.
    moveTweenId = Tween::MoveX(Object(), OUT_OF_SIGHT_X, Random::Shared().Float(0.15f, 0.3f), {.ease = Ease::InBack});
}

void HairColoringSprayCan::MoveToViewPort() {
    Tween::Cancel(moveTweenId);
    moveTweenId = Tween::MoveX(Object(), initPos.x, Random::Shared().Float(0.35f, 0.45f),
                               {.ease = Ease::OutSine, .then = [this] { isFloating = true; }});
}
