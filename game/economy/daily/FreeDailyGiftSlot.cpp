#include "game/economy/daily/FreeDailyGiftSlot.h"

#include "game/styling/DressUpDatabase.h"

static bool IsBoombox(ShopFreeRewardTypes gift) {
    return gift >= ShopFreeRewardTypes::BoomBox1;
}

static std::string_view TitleOf(ShopFreeRewardTypes gift) {
    if (gift == ShopFreeRewardTypes::Glasses) return "GLASSES";
    if (gift == ShopFreeRewardTypes::Cloak) return "CLOAK";
    if (gift == ShopFreeRewardTypes::Coins) return "COINS";
    return IsBoombox(gift) ? "BOOMBOX" : "HAIRSPRAY";
}

void FreeDailyGiftSlot::Initialize() {
    gift = FreeDailyGift::LoadData();
    SetupPrice();
}

void FreeDailyGiftSlot::TryPurchase() {
    if (!gift.ClaimFreeDailyReward()) return;
    SoundController::PlaySound(Sounds::BoxOpen);
    burst->Play();
    SetupPrice();
}

// The check mark shows whether the player has taken the gift. Don't use `waits` for that: if the clock was set back,
// the gift may be unavailable although the player hasn't taken it.
void FreeDailyGiftSlot::SetupPrice() {
    const bool waits = gift.CanGiveFreeReward();
    isInteractive = waits;
    titleText->SetText(TitleOf(gift.Assigned()));
    priceText->SetText(waits ? "Free!" : "Come tomorrow!");
    priceText->SetColor(waits ? initialTextColor : purchasedTextColor);
    checkmark->SetShown(gift.IsClaimed());
    for (const auto& part : whileWaiting) part->SetShown(waits);
    for (const auto& part : untilTomorrow) part->SetShown(!waits);
    ShowPicture(gift.Assigned());
}

void FreeDailyGiftSlot::ShowPicture(ShopFreeRewardTypes type) {
    FreeGiftThumbnail thumbnail;
    if (const auto listed = std::ranges::find(thumbnails, type, &FreeGiftThumbnail::type); listed != thumbnails.end())
        thumbnail = *listed;
    else if (const auto item = FreeDailyGift::ClothesOf(type); item && DressUpDatabase::Find(*item))
        thumbnail.picture = DressUpDatabase::Find(*item)->Thumbnail();
    giftThumbnailImage->SetPicture(thumbnail.picture);
    giftThumbnailImage->SetColor(thumbnail.color);
    const bool isBulky = type == ShopFreeRewardTypes::Cloak || type == ShopFreeRewardTypes::Coins || IsBoombox(type);
    giftThumbnailImage->Object()->SetLocalScale(isBulky ? 0.85f : 1);
}

void FreeDailyGiftPopup::OnEnable() {
    PopupController::OnEnable();
    slot->Initialize();
}

// A new gift is available after midnight. There is no event for midnight, so check regularly.
Sequence FreeDailyGiftMark::Watching() {
    while (true) {
        mark->SetShown(FreeDailyGift::IsAvailable());
        co_await 0.5;
    }
}
