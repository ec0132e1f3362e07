// The button of the machine that offers names, hobbies and outfits for a pet, in bubbles. The first bubbles are free,
// but new ones cost coins.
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
    Event<> OnPlayButtonClick, OnRefreshButtonClick;  // `OnRefreshButtonClick`: the player has paid for new bubbles

    void ShowCoinTag();
    void HideCoinTag(bool atOnce = false);

    void OnPointerDown(const PointerEvent&) override;

protected:
    void OnCreate() override;

private:
    Vector3 coinTagInitScale{1};
};

}  // namespace PetNaming
