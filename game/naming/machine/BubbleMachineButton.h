// The button of the bubble machine. The first bubbles for an empty area are free. New ones cost coins; a price tag
// beside the button then shows how many. The button itself is part of the machine's skeleton.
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
    Event<> OnPlayButtonClick, OnRefreshButtonClick;  // `OnRefreshButtonClick` is raised after the payment

    void ShowCoinTag();
    void HideCoinTag(bool atOnce = false);

    void OnPointerDown(const PointerEvent&) override;

protected:
    void OnCreate() override;

private:
    Vector3 coinTagInitScale{1};
};

}  // namespace PetNaming
