// The one button of the bubble machine. The first bubbles for an empty slot are free; new ones cost coins, and then a
// price tag hangs beside it. What the button itself looks like belongs to the machine's figure.
#pragma once

#include "engine/draw/text/Label.h"
#include "engine/ui/PointerEvents.h"

namespace PetNaming {

enum class MachineButtonState { None, PlayButton, RefreshButton, Disabled };

class BubbleMachineButton : public Component, public IPointerDownHandler {
public:
    Needed<SceneObject> coinTag;
    Needed<Label> priceText;
    AUTHORED(Component, coinTag, priceText)

    static constexpr int REFRESH_PRICE = 5;

    MachineButtonState state = MachineButtonState::None;
    Event<> OnPlayButtonClick, OnRefreshButtonClick;  // the second once it is paid

    void ShowCoinTag();
    void HideCoinTag(bool atOnce = false);

    void OnPointerDown(const PointerEvent&) override;

protected:
    void OnCreate() override;

private:
    Vector3 coinTagInitScale{1};
};

}  // namespace PetNaming
