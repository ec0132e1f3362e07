/*
 * Switches a menu button between its selected and unselected look and shakes it as a hint. Taps
 * and hints both go through CancelTween, so a tap ends a running hint before the new look is
 * applied.
 */
#include "game/dance/floor/MoveSelectButton.h"

#include "engine/scene/Tween.h"
#include "game/core/sound/SoundController.h"

namespace Disco {

void MoveSelectButton::Init(std::shared_ptr<Artwork> moveSprite, std::function<void()> callback) {
    imgMove->SetPicture(std::move(moveSprite));
    Unselect();
    onClick = std::move(callback);
}

void MoveSelectButton::Click() {
    SoundController::PlaySound(Sounds::ButtonClick);
    SetSelected(!isSelected);
    if (onClick) onClick();
}

void MoveSelectButton::SetSelected(bool selected) {
    isSelected = selected;
    imgBorder->SetPicture(selected ? selectedBorder : unselectedBorder);
    // Has to come before the colour is set, because the hint's tween would go on overwriting it.
    CancelTween();
    imgMove->SetColor(selected ? selectedMove : unselectedMove);
}

void MoveSelectButton::CancelTween() {
    Tween::Cancel(Object());
    // Ends Shaking before it reaches its callback. The resets below undo a tilt or swelling left
    // by the interrupted hint.
    StopSequences();
    Object()->SetLocalScale(1);
    Object()->SetLocalTurn(0);
}

void MoveSelectButton::Notify(std::function<void()> callback) {
    constexpr float THERE_AND_BACK_TIME = 1.2f, SWELL = 1.1f;
    const TweenOptions pulse{.ease = Ease::InOutCubic, .thereAndBack = true};
    CancelTween();
    Tween::Value(
        this, unselectedMove, notifyColor, THERE_AND_BACK_TIME, [this](Color color) { imgMove->SetColor(color); },
        pulse);
    Tween::Scale(Object(), SWELL, THERE_AND_BACK_TIME, pulse);
    Start(Shaking(std::move(callback)));
}

Sequence MoveSelectButton::Shaking(std::function<void()> callback) {
    struct Swing {
        float degrees, seconds;
    };
    // The swings add up to 1 second, so the callback comes shortly before the pulse of 1.2 seconds
    // ends.
    static constexpr Swing SWINGS[] = {{10, 0.1f}, {-10, 0.2f}, {10, 0.2f}, {-10, 0.2f}, {10, 0.2f}, {0, 0.1f}};
    for (const Swing& swing : SWINGS) {
        Tween::TurnTo(Object(), swing.degrees, swing.seconds);
        co_await swing.seconds;
    }
    if (callback) callback();
}

}  // namespace Disco
