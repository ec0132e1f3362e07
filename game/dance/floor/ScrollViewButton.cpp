/*
 * Slides a menu's list open and closed and draws attention to one of its buttons. The list's top
 * offset is 0 when open and `height` when closed, so SetHeight has to run before Close can hide
 * the list fully. Open and Close update `isOpened` first, and SlideTo relies on it to decide
 * whether the player may scroll.
 */
#include "game/dance/floor/ScrollViewButton.h"

#include "engine/scene/Tween.h"
#include "engine/system/Random.h"
#include "game/core/sound/SoundController.h"
#include "game/dance/floor/MoveSelectButton.h"

namespace Disco {

void ScrollViewButton::DestroyChildren() {
    // Loops over a copy, so that destroying a child can't disturb the iteration.
    for (SceneObject* child : std::vector(ScrollViewContainer()->Children())) child->Destroy();
}

void ScrollViewButton::SetHeight(int childCount, float childHeight) {
    constexpr float MARGIN = 4;  // without it, a thin line of the closed list may stay visible
    // For example, 5 buttons of height 100 with a spacing of 10 and a vertical padding of 20 give
    // 500 + 40 + 20 + 4 = 564.
    height = float(childCount) * childHeight + float(childCount - 1) * verticalLayoutGroup->spacing +
             verticalLayoutGroup->padding.Size().y + MARGIN;
}

// --- Sliding

void ScrollViewButton::Click() {
    if (!isEnabled) return;
    SoundController::PlaySound(Sounds::ButtonClick);
    isOpened ? Close(false) : Open(false);
}

void ScrollViewButton::Open(bool instant) {
    if (!std::exchange(isOpened, true)) SlideTo(0, instant);
}

void ScrollViewButton::Close(bool instant) {
    if (std::exchange(isOpened, false)) SlideTo(height, instant);
}

// Slides the list of buttons open or closed, in at most a second. The player can't scroll the list while it slides.
void ScrollViewButton::SlideTo(float offset, bool instant) {
    const float from = scrollTransform->OffsetMax().y;
    // The time is proportional to the distance left: with a height of 600, reopening from offset
    // 150 takes 0.25 seconds. A height of 0 is caught before the division.
    const float seconds = instant || height <= 0 ? 0 : std::abs(offset - from) / height;
    scrollRect->vertical = isOpened && instant;
    Tween::Cancel(Object());
    Tween::Value(this, from, offset, seconds, [this](float value) { Scroll(value); },
                 {.ease = Ease::OutCubic, .then = [this] { scrollRect->vertical = isOpened; }});
}

void ScrollViewButton::Scroll(float offset) {
    scrollTransform->SetOffsetMax({scrollTransform->OffsetMax().x, offset});
}

// --- Hints

std::vector<SceneObject*> ScrollViewButton::VisibleButtons() const {
    const Rect window = scrollTransform->Object()->Parent()->Get<Rectangle>()->Bounds();
    std::vector<SceneObject*> buttons = ScrollViewContainer()->Children();
    std::erase_if(buttons, [&](const SceneObject* each) {
        const Rect area = each->Get<Rectangle>()->Bounds();
        // Both corners must lie inside the window, so a button that is partly cut off doesn't
        // count.
        return !window.Contains(area.Min()) || !window.Contains(area.Max());
    });
    return buttons;
}

// Returns false if no hint was given. `callback` is passed on only if a MoveSelectButton is
// shaken; otherwise just the particles play.
bool ScrollViewButton::TryShakeRandomButton(std::function<void()> callback) {
    const std::vector<SceneObject*> visible = VisibleButtons();
    const int count = int(visible.size());
    if (!isEnabled || count == 0) return false;
    int index = Random::Shared().Int(0, count);
    if (const auto* drawn = visible[index]->Get<MoveSelectButton>(); drawn && scrollerType != ScrollerType::Default) {
        if (drawn->IsSelected() && count < 3) return false;
        // A selected button passes the hint to a neighbour. Of 3 buttons, index 0 gives 1, and
        // both 1 and 2 step back by one. With fewer than 3, index 0 would become -1, which the
        // check above rules out.
        if (drawn->IsSelected()) index += index + 1 < count - 1 ? 1 : -1;
        visible[index]->Get<MoveSelectButton>()->Notify(std::move(callback));
    }
    notifyParticles->Play(visible[index]->Position());
    return true;
}

}  // namespace Disco
