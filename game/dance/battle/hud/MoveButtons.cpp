/*
 * Builds the row of tap buttons and animates them. A tap passes from the button widget through
 * MoveButton's OnButtonClick to the row's MoveButtonClick, carrying the move's id. UpdateButtons
 * must run first, since the other calls work on the buttons that it has made. The press reaction
 * and the pulse both change a button's scale, so each new scaling cancels the one before it.
 */
#include "game/dance/battle/hud/MoveButtons.h"

#include "engine/scene/Tween.h"
#include "engine/system/Log.h"
#include "game/core/sound/SoundController.h"
#include "game/dance/battle/hud/Row.h"

namespace DancingMinigameV2 {

void MoveButton::OnCreate() {
    startScale = Object()->LocalScale();
    scaleDownMultiplier = clickScale;
    scaleTime = clickTime;
    button->OnClick.Add(this, [this] { ButtonClick(); });
}

void MoveButton::UpdateButton(const Move& move) {
    image->SetPicture(move.icon);
    buttonColor = move.color;
    buttonId = move.id;
    Object()->SetName("Move" + std::to_string(move.id));
}

void MoveButton::ButtonClick() {
    OnButtonClick(buttonId);
    SoundController::PlaySound(Sounds::ButtonClick);
}

void MoveButton::ButtonActive(bool active) {
    button->SetInteractable(active);
    if (active) return;
    // Cleared first, so a later release can't restart the pulse. After reactivation, the button
    // pulsates again only once PulsateAllowed(true) is called.
    pulsateAllowed = false;
    StopCurrentAnimation();
}

void MoveButton::PulsateAllowed(bool allowed) {
    // An unchanged value must not restart a running pulse, which would make the button jump back
    // to its start size.
    if (std::exchange(pulsateAllowed, allowed) == allowed) return;
    StopCurrentAnimation();
    Pulsate();
}

void MoveButton::OnPointerDown(const PointerEvent& event) {
    PressFeedback::OnPointerDown(event);
    // Stop the pulse. Otherwise the button could shrink away from the finger, and the release wouldn't count as a
    // click.
    if (clicked) Tween::Cancel(scaleTweenId);
}

void MoveButton::OnPointerUp(const PointerEvent& event) {
    PressFeedback::OnPointerUp(event);
    if (button->interactable) ScaleTo(1, clickTime, [this] { Pulsate(); });
}

// Each finished tween calls this again with the direction flipped. With the default range, the
// first one grows to 1.2, the next shrinks to 1, and so on until the flag is cleared or the tween
// is cancelled.
void MoveButton::Pulsate() {
    if (!pulsateAllowed) return;
    const bool shrinks = std::exchange(pulsateToMinScale, !pulsateToMinScale);
    ScaleTo(shrinks ? scaleAnimRange.x : scaleAnimRange.y, pulsateTime, [this] { Pulsate(); });
}

// The factor is relative to the scale at creation, so 1 restores the original size whatever the
// current size is.
void MoveButton::ScaleTo(float factor, float seconds, std::function<void()> then) {
    Tween::Cancel(scaleTweenId);
    scaleTweenId =
        Tween::Scale(Object(), startScale * factor, seconds, {.ease = Ease::InOutSine, .then = std::move(then)});
}

void MoveButton::StopCurrentAnimation() {
    Tween::Cancel(scaleTweenId);
    Object()->SetLocalScale(startScale);
}

// --- The row of buttons

void MovesButtonsController::OnCreate() {
    startScale = Object()->LocalScale();
}

void MovesButtonsController::UpdateButtons(const Moves& moves, bool showButtons) {
    // Buttons from this index on are new and need a handler. Going from 3 moves to 5 adds handlers
    // to buttons 3 and 4 only; a second handler on a reused button would report each tap twice.
    const size_t before = moveButtons.size();
    ShowInRow<MoveButton>(moveButtons, moves.size(), moveButtonPrefab, Object(), spacing);
    for (size_t i = 0; i < moves.size(); i++) {
        moveButtons[i]->UpdateButton(*moves[i]);
        if (i >= before) moveButtons[i]->OnButtonClick.Add(this, [this](int id) { MoveButtonClick(id); });
    }
    ShowButtons(showButtons, false, true);
}

void MovesButtonsController::ShowButtons(bool show, bool useAnimation, bool changeBtnsActive) {
    // Refused before anything changes, so the buttons also keep their active state. Hiding isn't
    // restricted.
    if (show && !showAllowed) return Log::Error("Move buttons show not allowed");
    Tween::Cancel(Object());
    Tween::Scale(Object(), show ? startScale : Vector3(0), useAnimation ? 0.3f : 0,
                 {.ease = show ? Ease::OutBack : Ease::InBack});
    if (changeBtnsActive) ActivateButtons(show);
}

void MovesButtonsController::ActivateButtons(bool activate) {
    for (const auto& button : moveButtons) button->ButtonActive(activate);
}

void MovesButtonsController::CorrectButtonAnimation(int correctId) {
    const MoveButton* correct = GetButtonById(correctId);
    // With an unknown id, `correct` is null, so every pulse stops.
    for (const auto& button : moveButtons) button->PulsateAllowed(button == correct);
}

MoveButton* MovesButtonsController::GetButtonById(int id) const {
    for (const auto& button : moveButtons)
        if (button->GetButtonID() == id) return button;
    Log::Error("Button with id " + std::to_string(id) + " not found");
    return nullptr;
}

}  // namespace DancingMinigameV2
