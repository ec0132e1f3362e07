/*
 * Previews the selected shop item, either as a picture or as an animation of a pet. The base class
 * remembers the item, so that selecting another one removes the old highlight.
 */
#include "game/economy/shop/ShopItemDisplay.h"

void ShopItemDisplay::Select(MoveShopItem& item) {
    // Selecting the same item again keeps its highlight.
    if (currentItem != &item) Unselect();
    currentItem = &item;
}

void ShopItemDisplay::Unselect() {
    if (currentItem) currentItem->Unselect();
}

// --- ShopItemImageDisplay

void ShopItemImageDisplay::Select(MoveShopItem& item) {
    ShopItemDisplay::Select(item);
    display->SetPicture(item.itemData->displayIcon);
    display->SetColor(WHITE);
}

void ShopItemImageDisplay::ResetDisplay() {
    display->SetPicture(nullptr);
    display->SetColor({0, 0, 0, 0});
}

// --- ShopItemAnimationDisplay

void ShopItemAnimationDisplay::OnEnable() {
    // With the flag set, the current animation isn't replaced by the idle one when the display is
    // enabled.
    if (!onEnableNoStopAnim) ResetDisplay();
}

void ShopItemAnimationDisplay::Select(MoveShopItem& item) {
    ShopItemDisplay::Select(item);
    anims->PlayAnimation(item.itemData->displayIndex, true);
}

// The pet plays its idle animation until the next move is selected.
void ShopItemAnimationDisplay::ResetDisplay() {
    constexpr int BODY = int(AnimationTrack::Body);
    // The track is cleared first, so that the selected move gives way to the idle animation.
    anims->ResetTrack(BODY);
    anims->PlayAnimation(ZumbleAnimation::BodyIdle01, true, BODY);
}
