/*
 * Moves a list by a single number, `offset`, which is added to the list's starting position.
 * Arrows, finger and opening animation all end up in `UpdateAnchoredPos`. `OnCreate` must store
 * the starting position before anything moves the list.
 */
#include "game/styling/wardrobe/DressUpPanelScroll.h"

#include "engine/scene/Tween.h"
#include "engine/system/Clock.h"
#include "engine/ui/Canvas.h"

static void ShowAsEnabled(const HoldButton* arrow, bool isEnabled) {
    if (auto* group = arrow ? arrow->Get<CanvasGroup>() : nullptr) group->alpha = isEnabled ? 1 : 0.35f;
}

void DressUpPanelScroll::OnCreate() {
    startAnchoredPos = content->Get<Rectangle>()->AnchoredPosition();
    // With a speed of 1, a frame of 0.02 seconds moves the list by 20 units.
    const auto step = [this] { return scrollSpeed * Clock::DeltaTime() * 1000; };
    if (next) next->WhilePointerDown.Add(this, [this, step] { ScrollBy(step()); });
    if (previous) previous->WhilePointerDown.Add(this, [this, step] { ScrollBy(-step()); });
}

void DressUpPanelScroll::OnUpdate() {
    ShowAsEnabled(next, offset < Overhang());
    ShowAsEnabled(previous, offset > 0);
}

float DressUpPanelScroll::ContentHeight() const {
    return content->MeasuredSize(content->Get<Rectangle>()->Width()).y;
}

// A list of 1500 units in a rectangle of 1000 can move by 500. A shorter list gives 0 and stays
// put.
float DressUpPanelScroll::Overhang() const {
    return std::max(0.f, ContentHeight() - Get<Rectangle>()->Height());
}

void DressUpPanelScroll::PrepareRollOut() {
    Tween::Cancel(rollOut);
    // A list of 1200 units starts at 600, and `RollOut` brings it back to 0.
    UpdateAnchoredPos(ContentHeight() / 2);
}

void DressUpPanelScroll::RollOut() {
    Tween::Cancel(rollOut);
    rollOut =
        Tween::Value(this, offset, 0.f, 1, [this](float value) { UpdateAnchoredPos(value); }, {.ease = Ease::OutSine});
}

void DressUpPanelScroll::ResetScroll() {
    Tween::Cancel(rollOut);
    UpdateAnchoredPos(0);
}

// Completes the opening animation at once, else the first buttons would stay out of view.
void DressUpPanelScroll::EndRollOut() {
    if (Tween::IsRunning(rollOut)) ResetScroll();
}

void DressUpPanelScroll::ScrollBy(float distance) {
    // Scrolling is off until `ScrollAllowed(true)` is called.
    if (!scrollAllowed) return;
    EndRollOut();
    UpdateAnchoredPos(std::clamp(offset + distance, 0.f, Overhang()));
}

void DressUpPanelScroll::UpdateAnchoredPos(float value) {
    offset = value;
    content->Get<Rectangle>()->SetAnchoredPosition(startAnchoredPos + Vector2(0, offset));
}
