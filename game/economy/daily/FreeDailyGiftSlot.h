// The interface of the free daily gift: a popup with the button that gives it, and a mark on the coins bar while a gift
// is available.
#pragma once

#include "game/core/motion/ParticleEffects.h"
#include "game/core/popups/PopupController.h"
#include "game/core/widgets/AnimatableButton.h"
#include "game/economy/daily/FreeDailyGift.h"

struct FreeGiftThumbnail {
    ShopFreeRewardTypes type = ShopFreeRewardTypes::None;
    std::shared_ptr<Artwork> picture;
    Color color = WHITE;
    RECORD(type, picture, color)
};

class FreeDailyGiftSlot : public AnimatableButton {
public:
    Needed<Image> giftThumbnailImage;
    std::vector<FreeGiftThumbnail> thumbnails;  // images of all gifts except clothes, whose images are in the catalogue
    Needed<Label> titleText, priceText;
    Color purchasedTextColor, initialTextColor;
    Needed<SceneObject> checkmark;
    // Objects that are shown while the gift waits for the player, and after the player has taken it.
    std::vector<Ref<SceneObject>> whileWaiting, untilTomorrow;
    Needed<ParticlesController> burst;
    AUTHORED(AnimatableButton, giftThumbnailImage, thumbnails, titleText, priceText, purchasedTextColor,
             initialTextColor, checkmark, whileWaiting, untilTomorrow, burst)

    void Initialize();
    void TryPurchase();
    void ForceGiveRewards() { TryPurchase(); }
    OPERATIONS(TryPurchase, ForceGiveRewards)

private:
    void SetupPrice();
    void ShowPicture(ShopFreeRewardTypes type);

    FreeDailyGift gift;
};

class FreeDailyGiftPopup : public PopupController {
public:
    Needed<FreeDailyGiftSlot> slot;
    AUTHORED(PopupController, slot)

protected:
    void OnEnable() override;
};

class FreeDailyGiftMark : public Component {
public:
    Needed<SceneObject> mark;  // shown while a gift can be taken
    AUTHORED(Component, mark)

protected:
    void OnEnable() override { Start(Watching()); }

private:
    Sequence Watching();
};
