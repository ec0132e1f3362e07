/*
 * Fills the tab with one item per entry of `itemsData` and connects their taps to the preview and
 * the hint. For a prize, `ShowReward` refreshes the items, makes the prize look locked and starts
 * `Unlocking`, which scrolls to it, reveals it and ends in `FinishReward`. That method may also be
 * called earlier from outside, to cut the animation short.
 */
#include "game/economy/shop/DanceShopTab.h"

void DanceShopTab::Initialize() {
    // `ShowReward` also calls this, perhaps before the tab was ever opened, so the items must be
    // created only once.
    if (std::exchange(initialized, true)) return;
    for (const auto& data : itemsData) {
        MoveShopItem* item = Copy(itemTemplate, list->content->Object());
        item->Init(data);
        // The event passes true for a locked item, which starts the hint. A tap on any other item
        // resets it.
        item->OnClick.Add(this, &DanceShopTab::ManageHint);
        item->OnSelect.Add(this, [this](MoveShopItem& tapped) {
            SoundController::PlaySound(Sounds::ButtonClick);
            display->Select(tapped);
        });
        shopItems.push_back(item);
    }
}

void DanceShopTab::RefreshTab() {
    for (const auto& item : shopItems) item->UpdateItem();
    ManageHint(false);
}

void DanceShopTab::ManageHint(bool show) {
    if (hintBubble) show ? hintBubble->ShowHint(DanceMinigameHintType::PulsatePlay) : hintBubble->ResetHint();
}

// --- A prize of the dance battle

std::shared_ptr<MoveItemData> DanceShopTab::TryGetLockedItem(int level) const {
    for (const auto& data : itemsData)
        if (data->isUnlockedInMinigame && data->ribbonCount == level) return data;
    return nullptr;
}

void DanceShopTab::ShowReward(std::string_view itemName, std::function<void()> then) {
    Initialize();
    unlocking.Stop();
    onComplete = std::move(then);
    MoveShopItem* reward = nullptr;
    for (const auto& item : shopItems) {
        item->UpdateItem();
        item->buyButton->interactable = false;
        item->Unselect();
        if (item->ItemName() == itemName) reward = item;
    }
    // If this tab has no such item, the callback still runs, so the caller doesn't wait forever.
    if (!reward) return FinishReward();
    // The battle is already won, so `UpdateItem` may show the prize as bought. It must look locked
    // first for the unlocking to be visible.
    reward->ForceLocked();
    unlocking = Start(Unlocking(reward));
}

Sequence DanceShopTab::Unlocking(Ref<MoveShopItem> reward) {
    co_await ScrollingTo(reward);
    co_await 0.5;
    for (const auto& clip : unlockItemSound) SoundController::PlaySound(clip);
    unlockItemEffect->Play(reward->Object()->Position());
    reward->ForceBought();
    display->Select(*reward);
    reward->Highlight();
    co_await 2;
    // `ResetDisplay` clears only the preview, so the highlight is removed separately.
    reward->Unselect();
    display->ResetDisplay();
    FinishReward();
}

// Scrolls until the item is in the centre of the list, or as near as possible.
Sequence DanceShopTab::ScrollingTo(Ref<MoveShopItem> item) {
    constexpr float SECONDS_PER_UNIT = 0.0005f;
    Layout::Run();  // the tab may never have been visible, so its layout must be computed first
    const float depth = -item->Object()->LocalPosition().y, view = list->Get<Rectangle>()->Height();
    const float from = list->content->AnchoredPosition().y;
    // With a view of 600 and content of 1500, an item at depth 700 scrolls to 400, and one at 1400
    // to the end, 900. The inner `max` keeps the limits in order if the content is shorter than
    // the view.
    const float to = std::clamp(depth - view / 2, 0.f, std::max(0.f, list->content->Height() - view));
    if (to == from) co_return;
    const float seconds = (from + depth) * SECONDS_PER_UNIT;
    ScrollList(*list, to, seconds);
    co_await seconds;
}

void DanceShopTab::FinishReward() {
    unlocking.Stop();
    // The callback is emptied before it is called, so it runs once, and it may itself start
    // another reward.
    if (onComplete) std::exchange(onComplete, {})();
}
