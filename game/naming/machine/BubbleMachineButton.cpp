/*
 * Turns a press into the play or the refresh event, depending on the state set from outside, and
 * scales the price tag in and out.
 */
#include "game/naming/machine/BubbleMachineButton.h"

#include "engine/scene/SceneObject.h"
#include "engine/scene/Tween.h"
#include "game/core/sound/SoundController.h"
#include "game/economy/CoinsBar.h"

namespace PetNaming {

static constexpr float TAG_TIME = 0.2f;

void BubbleMachineButton::OnCreate() {
    // The authored scale must be read before it is set to 0, because ShowCoinTag grows the tag
    // back to it.
    coinTagInitScale = coinTag->LocalScale();
    coinTag->SetLocalScale(0);
    priceText->SetText(std::to_string(REFRESH_PRICE));
}

void BubbleMachineButton::ShowCoinTag() {
    Tween::Cancel(coinTag);
    Tween::Scale(coinTag, coinTagInitScale, TAG_TIME, {.ease = Ease::OutBack});
}

void BubbleMachineButton::HideCoinTag(bool atOnce) {
    Tween::Cancel(coinTag);
    Tween::Scale(coinTag, 0, atOnce ? 0 : TAG_TIME);
}

void BubbleMachineButton::OnPointerDown(const PointerEvent&) {
    const bool plays = state == MachineButtonState::PlayButton;
    // The state is tested first, so coins are spent only on a refresh. If the payment fails, there
    // is neither a sound nor an event.
    const bool refreshes =
        state == MachineButtonState::RefreshButton && CoinsBar::TrySpend(REFRESH_PRICE, "NamingBubbleMachine");
    if (!plays && !refreshes) return;
    SoundController::PlaySoundCustomPitch(Sounds::MachineApprove, {.pitch = 1});
    plays ? OnPlayButtonClick() : OnRefreshButtonClick();
}

}  // namespace PetNaming
