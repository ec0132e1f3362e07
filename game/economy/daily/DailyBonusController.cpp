/*
 * Runs the daily bonus board as a chain of timed sequences. ShowPanel stores the caller's handler
 * and opens the board, and an opening sequence reveals the days and then the buttons. A claim is
 * saved at once; its animation follows, and CompletingClaim waits for the opening before it either
 * marks the next day or plays the finale. Both ways end by raising OnClaimComplete, and the finale
 * also closes the board. Close and Open stop the running sequences, so that old steps don't act on
 * a board in a new state.
 */
#include "game/economy/daily/DailyBonusController.h"

#include "engine/system/Clock.h"
#include "engine/ui/Touches.h"
#include "game/economy/daily/DailyBonus.h"
#include "sdk/core/save/PerGame.h"

static constexpr float OVERLAY_TIME = 0.3f;

static PerGame<bool> shownFirstTimeSequence;

static void ShowAndEnable(AnimatableButton& button) {
    button.Object()->Show();
    button.Hide(0);
    button.Show();
    button.Enable();
}

// Don't shrink a button that was never shown: it would later take 0 for its normal size and stay invisible.
static void HideAndDisable(AnimatableButton& button) {
    if (button.Object()->IsShown()) button.Hide();
    button.Disable();
}

void DailyBonusController::OnCreate() {
    Singleton::OnCreate();
    // The day is used as an index into all three lists without further checks. The eighth sound is
    // for the glow behind the egg.
    if (buttons.size() != DailyBonus::MAX_DAYS || coinsAmount.size() != buttons.size() ||
        appearSfx.size() != buttons.size() + 1)
        throw ContentError(Object()->Path() +
                           ": the daily bonus board needs 7 \"buttons\", 7 \"coinsAmount\" and 8 \"appearSfx\"");
    for (size_t day = 0; day < buttons.size(); day++) {
        buttons[day]->SetCoins(coinsAmount[day]);
        // Every day's button does the same: Claim pays the upcoming day, whichever button was
        // pressed.
        buttons[day]->AddTriggerAction(this, [this] { Claim(); });
    }
    claimButton->AddTriggerAction(this, [this] { Claim(); });
    exitBtn->AddTriggerAction(this, [this] { Close(); });
}

void DailyBonusController::OnStart() {
    overlay->DisableOverlay(0);
    boardContainer->Init();
    eggAnim->Object()->Hide();
}

void DailyBonusController::OnDestroy() {
    // The handlers are shared by all objects of this class, so destroying one that isn't the
    // current instance must leave them alone.
    if (IsInstance()) OnClaimComplete->Clear();
    Singleton::OnDestroy();
}

bool DailyBonusController::IsDailyBonusAvailable() {
    return Instance() && DailyBonus::CanGiveDailyBonus();
}

// --- Opening

void DailyBonusController::ShowPanel(std::function<void()> onClaimComplete) {
    // Without a board the handler is dropped and never called, so check IsDailyBonusAvailable
    // first if something waits for it.
    if (!Instance()) return;
    OnClaimComplete->Clear();
    if (onClaimComplete) OnClaimComplete->Add(std::move(onClaimComplete));
    Instance()->Open();
}

void DailyBonusController::Open() {
    StopSequences();
    finaleFollows = false;
    overlay->EnableOverlay(OVERLAY_TIME);
    eggAnim->Object()->Show();
    eggAnim->InitEggAnimation(DailyBonus::ClaimedDays());
    eggGlow->SetLocalScale(0);
    claimButton->Object()->Hide();
    exitBtn->Object()->Hide();
    for (const auto& button : buttons) button->SetHidden();
    boardContainer->Appear(0.2f);
    SoundController::PlaySound(boardAppearSfx);
    const bool isFirstTime = DailyBonus::ClaimedDays() == 0 && !shownFirstTimeSequence;
    // Kept so that CompletingClaim can wait for its end.
    openSequence = Start(isFirstTime ? OpeningForTheFirstTime() : Opening());
}

Sequence DailyBonusController::Opening() {
    // Open has set the glow's scale to 0, so the egg stays invisible as its child until
    // ShowingDays lets the glow grow.
    PutEgg(eggGlow, eggPosInGlow);
    co_await 0.05;
    co_await ShowingDays(0.1, 0.25f);
    OfferButtons();
}

// Opens the board for the first time: the egg falls from the sky and breaks.
Sequence DailyBonusController::OpeningForTheFirstTime() {
    SceneObject* egg = eggAnim->Object();
    PutEgg(boardObj, centerPos + Vector3(0, 1200, 0));
    co_await 0.2;
    Tween::MoveLocal(egg, centerPos, 0.35f, {.ease = Ease::InSine});
    Tween::Scale(egg, eggScale * 1.5f, 0.8f, {.ease = Ease::OutSine});
    eggAnim->TryShowExplodingEgg();
    SoundController::PlaySound(introEggSfx);
    co_await 1.2;
    // Shrinking takes 1.5 seconds but the wait is only 1.2, so the days start to appear meanwhile.
    // They take 7 * 0.05 + 0.2 = 0.55 seconds, so the egg has its normal size before PutEgg
    // cancels its tweens.
    Tween::Scale(egg, eggScale, 1.5f);
    co_await 1.2;
    co_await ShowingDays(0.05, 0.1f);
    PutEgg(eggGlow, eggPosInGlow);
    OfferButtons();
    // Set at the very end, so an opening that was stopped early is played again as long as no day
    // is claimed.
    shownFirstTimeSequence = true;
}

Sequence DailyBonusController::ShowingDays(double gap, float glowTime) {
    // With 2 days claimed, buttons 0 and 1 appear as claimed, and button 2 appears as due or gets
    // the sign for tomorrow. With all 7 claimed, no button matches `next`.
    const int next = DailyBonus::ClaimedDays();
    const bool isDue = DailyBonus::CanGiveDailyBonus();
    for (int day = 0; day < DailyBonus::MAX_DAYS; day++) {
        buttons[day]->Appear(day < next, isDue && day == next);
        if (!isDue && day == next) buttons[day]->ShowTomorrowSign(true);
        SoundController::PlaySound(appearSfx[day]);
        co_await gap;
    }
    Tween::Scale(eggGlow, 1, glowTime, {.ease = Ease::OutBack});
    SoundController::PlaySound(appearSfx.back());
    co_await 0.2;
}

void DailyBonusController::PutEgg(SceneObject* parent, Vector3 position) {
    SceneObject* egg = eggAnim->Object();
    // A tween that is still running would pull the egg away from its new place.
    Tween::Cancel(egg);
    egg->SetParent(parent, false);
    egg->SetLocalPosition(position);
    egg->SetLocalScale(eggScale);
}

// Shows the buttons for claiming and closing. A quick player may have claimed the bonus during the opening animation,
// so check first which buttons still have a use.
void DailyBonusController::OfferButtons() {
    // The finale closes the board by itself, so the exit button stays away if the last day was
    // claimed during the opening.
    if (!finaleFollows) ShowAndEnable(*exitBtn);
    if (DailyBonus::CanGiveDailyBonus()) ShowAndEnable(*claimButton);
}

// --- Claiming

void DailyBonusController::Claim() {
    if (!DailyBonus::CanGiveDailyBonus()) return;
    // Read before DailyBonus::Claim, which moves the index on: afterwards day 2 would already be
    // 3, and the coins, button and egg piece would be those of the wrong day.
    const int day = DailyBonus::UpcomingDayIndex();
    DailyBonus::Claim(coinsAmount[day]);
    HideAndDisable(*claimButton);
    finaleFollows = day + 1 == DailyBonus::MAX_DAYS;
    if (finaleFollows) HideAndDisable(*exitBtn);  // so that the player doesn't miss the last day's animation
    particles->Play(buttons[day]->Object()->Position());
    SoundController::PlaySound(collectSound);
    eggAnim->ClaimPart(day + 1, [this, day] { Start(CompletingClaim(day)); });
}

Sequence DailyBonusController::CompletingClaim(int day) {
    // ShowingDays read the state when it started, so if it were still running, it could show this
    // day as due again after it has been marked as claimed.
    co_await openSequence;
    buttons[day]->Appear(true, false);
    if (finaleFollows) {
        co_await Finale();
        co_return;
    }
    // The index stays in range, since day 6 always takes the branch above.
    buttons[day + 1]->ShowTomorrowSign(false);
    co_await 1;
    RaiseClaimComplete();
}

// Hides the board and celebrates that all seven pieces of the egg are together again.
Sequence DailyBonusController::Finale() {
    constexpr double LONGEST_CHEER = 4;
    SceneObject* egg = eggAnim->Object();
    // The egg leaves the glow because centerPos is a position within boardObj, as in the first
    // opening.
    egg->SetParent(boardObj);
    eggAnim->GlueUpEgg();
    for (const auto& button : buttons) {
        button->Hide();
        co_await 0.02;
    }
    co_await 0.22;
    boardContainer->Close(0);
    Tween::MoveLocal(egg, centerPos, 1.5f, {.ease = Ease::OutSine});
    Tween::Scale(egg, eggScale * 1.25f, 1.5f);
    co_await 1;
    eggAnim->ShowCompletedEgg();
    SoundController::PlaySound(completeSound);
    for (const auto& effect : completeParticles) effect->Play();
    const double end = Clock::Time() + LONGEST_CHEER;
    // Ends after 4 seconds or at the first touch, whichever comes first.
    co_await Until([end] { return Clock::Time() >= end || Touches::PointerPressed(); });
    for (const auto& effect : completeParticles) effect->Stop();
    // Must come before Close, which stops the sequences and so may end this one too.
    RaiseClaimComplete();
    Close();
}

void DailyBonusController::RaiseClaimComplete() {
    // Remove the handlers before calling them, since they may add new ones.
    Event<> handlers = std::exchange(*OnClaimComplete, {});
    handlers();
}

void DailyBonusController::Close() {
    overlay->DisableOverlay(OVERLAY_TIME);
    boardContainer->Close(0.1f);
    eggAnim->Object()->Hide();
    HideAndDisable(*claimButton);
    HideAndDisable(*exitBtn);
    for (const auto& button : buttons) HideAndDisable(*button);
    StopSequences();
}
