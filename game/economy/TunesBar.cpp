/*
 * PlayerDataManager holds the number of tunes, and the bar adds only what the screen needs: how
 * many of them are still flying and whether it is being scaled in or out. Changes made through the
 * bar go to the saved count first and then refresh the label.
 */
#include "game/economy/TunesBar.h"

#include "game/core/save/PlayerDataManager.h"

int TunesBar::CurrentCount() const {
    return PlayerDataManager::GetTunesCount();
}

void TunesBar::SetCurrentCount(int count) {
    PlayerDataManager::SetTunes(count);
    UpdateCount();
}

void TunesBar::AddTune() {
    if (Instance()) Instance()->AddTunes(1);
}

int TunesBar::AddTunes(int count) {
    PlayerDataManager::AddTunes(count);
    return Pulse();
}

bool TunesBar::TryBuy(int price) {
    if (CurrentCount() < price) return false;
    PlayerDataManager::SpendTunes(price);
    UpdateCount();
    return true;
}

void TunesBar::ExpectTune() {
    PlayerDataManager::AddTunes(1);
    // With 5 tunes, this saves 6 but the label stays at 5, until ReceiveTune lowers flyingTunes to
    // 0 and shows 6.
    flyingTunes++;
}

void TunesBar::ReceiveTune() {
    flyingTunes--;
    Pulse();
}

// --- On the screen

void TunesBar::Show(bool animate) {
    UpdateCount();
    Tween::Cancel(Object());
    // Reset by hand, so that the flag doesn't depend on the callback of the cancelled tween.
    isAnimationPlaying = false;
    Object()->SetLocalScale(animate ? 0 : 1);
    Object()->Show();
    if (animate) ScaleTo(1);
}

void TunesBar::Hide(bool animate) {
    Tween::Cancel(Object());
    isAnimationPlaying = false;
    animate ? ScaleTo(0, [this] { Object()->Hide(); }) : Object()->Hide();
}

void TunesBar::ScaleTo(float scale, std::function<void()> then) {
    isAnimationPlaying = true;
    Tween::Scale(Object(), scale, 0.5f, {.then = [this, then] {
                     isAnimationPlaying = false;
                     if (then) then();
                 }});
}

void TunesBar::UpdateCount() {
    // Flying tunes can already be spent: with 1 tune that is still flying, buying for 1 gives 0 -
    // 1, which is shown as 0.
    tunesCountText->SetText(std::to_string(std::max(0, CurrentCount() - flyingTunes)));
}

int TunesBar::Pulse() {
    UpdateCount();
    if (isAnimationPlaying) return -1;
    Tween::Cancel(pulse);
    // An interrupted pulse can leave the bar larger than 1, and the new one would return to that
    // size.
    Object()->SetLocalScale(1);
    return pulse = Tween::Scale(Object(), 1.2f, PULSE_TIME, {.thereAndBack = true});
}

void TunesBar::Flash() {
    if (isAnimationPlaying || !Object()->IsShown()) return;
    lerpColorIcon->StartLerp();
    lerpColor->StartLerp();
    lerpScale->StartLerp();
}

void TunesBar::ChangeInteractivity(bool on) {
    SetInteractable(on);
    canvasGroup->interactive = on;
    canvasGroup->alpha = on ? 1 : 0.5f;
}
