/*
 * Shows a sequence of moves as a row of icons on a panel that pops up or slides in. The controller
 * first selects a panel in UpdatePanel and then passes later calls on to it; without a selection
 * they only log an error. Icons are reused between sequences, so their pulses are stopped before
 * the row changes. The pulse then returns on the first icon, either on request or when the panel
 * has finished opening.
 */
#include "game/dance/battle/hud/MovesPanel.h"

#include "engine/scene/Tween.h"
#include "engine/system/Log.h"
#include "game/dance/battle/hud/Row.h"

namespace DancingMinigameV2 {

static constexpr float PANEL_POP_TIME = 0.3f;

void MoveIcon::StartPulsate() {
    // A second start would run two chains of tweens on the same icon, and `tweenID` could stop
    // only one of them.
    if (!Tween::IsRunning(tweenID)) Pulsate(true);
}

// Runs half a pulse, then starts the opposite half. Each half stores its own id, so StopPulsate
// cancels whichever is running and thereby ends the chain.
void MoveIcon::Pulsate(bool grows) {
    tweenID = Tween::Scale(Object(), grows ? maxPulsateScalePercent : minPulsateScalePercent, pulsateTime,
                           {.ease = Ease::InOutSine, .then = [this, grows] { Pulsate(!grows); }});
}

void MoveIcon::StopPulsate() {
    Tween::Cancel(tweenID);
    // Cancelling leaves the icon at whatever size it had in mid-pulse.
    Object()->SetLocalScale(1);
}

// --- One panel

void MovesPanel::UpdateMovesIcons(const Moves& moves, bool playIconsAnimations) {
    // The icons shown so far stay in place in this case.
    if (std::ssize(moves) > allowedMovesCount) return Log::Error("Too many moves to show");
    SetMovesIcons(moves);
    if (playIconsAnimations) IconsAnimationStart();
    // One icon uses entry 0, three use entry 2. The max keeps an empty list from wrapping below
    // zero, as sizes are unsigned. Rows longer than the list of scales get scale 1.
    const size_t step = std::max<size_t>(moves.size(), 1) - 1;
    iconsParent->SetLocalScale(step < parentScales.size() ? parentScales[step] : 1);
}

void MovesPanel::SetMovesIcons(const Moves& moves) {
    for (const auto& icon : movesIcons) icon->StopPulsate();
    ShowInRow<MoveIcon>(movesIcons, moves.size(), moveIconPrefab, iconsParent, spacing);
    for (size_t i = 0; i < moves.size(); i++) movesIcons[i]->image->SetPicture(moves[i]->icon);
}

void MovesPanel::IconsAnimationStart() {
    if (!movesIcons.empty()) movesIcons.front()->StartPulsate();
}

void MovesPanel::ShowPanel(bool topDownAnimation, bool forcedShow, std::function<void()> onCompleted) {
    // The panel counts as open from here on, before its animation ends. If the call is ignored,
    // `onCompleted` isn't called.
    if (std::exchange(panelOpened, true) && !forcedShow) return Log::Info("Panel already opened");
    // The callback goes first because it may replace the icons, which stops their pulse.
    const auto opened = [this, onCompleted] {
        if (onCompleted) onCompleted();
        IconsAnimationStart();
    };
    Tween::Cancel(Object());
    if (topDownAnimation) return TopDownAnimation(true, opened);
    // The panel may still be above the screen, where it was hidden the last time.
    if (downTransform) Object()->SetPosition(downTransform->Position());
    Object()->SetLocalScale(0);
    Tween::Scale(Object(), 1, PANEL_POP_TIME, {.ease = Ease::OutBack, .then = opened});
}

void MovesPanel::HidePanel(bool topDownAnimation) {
    if (!std::exchange(panelOpened, false)) return Log::Info("Panel already hided");
    Tween::Cancel(Object());
    // The icons vanish at once, and only the empty panel is animated away.
    SetMovesIcons({});
    if (topDownAnimation) return TopDownAnimation(false, {});
    Tween::Scale(Object(), 0, PANEL_POP_TIME, {.ease = Ease::InBack});
}

void MovesPanel::TopDownAnimation(bool moveDownAnim, std::function<void()> onCompleted) {
    if (!topDownAnimAllowed || !topTransform || !downTransform)
        return Log::Error("Panel top down animation not allowed: " + Object()->Name());
    // An earlier hide may have shrunk the panel to zero, which would make the slide invisible.
    Object()->SetLocalScale(1);
    Object()->SetPosition((moveDownAnim ? topTransform : downTransform)->Position());
    Tween::Move(Object(), (moveDownAnim ? downTransform : topTransform)->Position(), topDownAnimTime,
                {.ease = moveDownAnim ? Ease::OutBack : Ease::InQuad, .then = std::move(onCompleted)});
}

// --- All panels

void MovesPanelsController::OnStart() {
    for (const auto& panel : panels) panel->Object()->Hide();
}

void MovesPanelsController::UpdatePanel(const Moves& moves) {
    const auto fits = [&](const Ref<MovesPanel>& panel) { return panel->allowedMovesCount >= std::ssize(moves); };
    // Takes the first panel that fits, so the order of the list matters: with room for 3, 5 and 8,
    // four moves get the panel for 5. If none fits, the previous panel stays selected.
    const auto found = std::ranges::find_if(panels, fits);
    if (found == panels.end())
        return Log::Error("Panel with moves size: " + std::to_string(moves.size()) + " not found");
    currentPanel = *found;
    currentPanel->Object()->Show();
    currentPanel->UpdateMovesIcons(moves, false);
}

bool MovesPanelsController::HasPanel() const {
    if (!currentPanel) Log::Error("No active panel on the screen");
    return currentPanel != nullptr;
}

void MovesPanelsController::UpdatePanelIcons(const Moves& moves, bool playIconsAnimations) {
    if (HasPanel()) currentPanel->UpdateMovesIcons(moves, playIconsAnimations);
}

void MovesPanelsController::ShowPanel(bool topDownAnimation, bool forcedShow, std::function<void()> onCompleted) {
    if (!showAllowed) return Log::Error("Panel show not allowed");
    if (HasPanel()) currentPanel->ShowPanel(topDownAnimation, forcedShow, std::move(onCompleted));
}

void MovesPanelsController::HidePanel(bool usePanelTopDownAnim) {
    if (HasPanel()) currentPanel->HidePanel(usePanelTopDownAnim);
}

}  // namespace DancingMinigameV2
