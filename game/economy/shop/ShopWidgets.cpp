// Small components that only the shop's template uses.
#include "engine/draw/text/Label.h"
#include "engine/ui/Button.h"
#include "game/core/motion/LerpAnimations.h"
#include "game/economy/CoinsBar.h"

// Shows the number of the player's coins in the shop. Flashes if they aren't enough for a purchase.
class ShopPopupCoinBar : public Component {
public:
    Needed<Label> text;
    Needed<LerpColor> lerpColor;
    Needed<LerpScale> lerpScale;
    AUTHORED(Component, text, lerpColor, lerpScale)

protected:
    void OnEnable() override {
        ShowCount(CoinsBar::GetCoinsCount());
        CoinsBar::OnCoinsCountChanged->Add(this, &ShopPopupCoinBar::ShowCount);
        CoinsBar::OnCoinsNotEnough->Add(this, [this] {
            lerpColor->StartLerp();
            lerpScale->StartLerp();
        });
    }
    void OnDisable() override {
        CoinsBar::OnCoinsCountChanged->Remove(this);
        CoinsBar::OnCoinsNotEnough->Remove(this);
    }

private:
    void ShowCount(int coins) { text->SetText(std::to_string(coins)); }
};

class ShopButtonCheck : public Component {
public:
    Needed<Button> claimButton;
    int id = 0;
    AUTHORED(Component, claimButton, id)

protected:
    void OnEnable() override { claimButton->SetOn(false); }
};
