/*
 * Arranges the pets' entries in one grid or in several groups and fits each grid's height to the
 * entries that are visible. Refreshing has a fixed order: the entries first show or hide
 * themselves, and only then are groups merged and heights requested.
 */
#include "game/economy/shop/UnicornShopTab.h"

#include <cmath>

#include "engine/system/Log.h"

// --- One grid

void UnicornShopGrid::RequestRescale() {
    // Several requests within a frame lead to a single rescale.
    rescale.Stop();
    rescale = CallLater(0, [this] { Rescale(); });
}

void UnicornShopGrid::Rescale() {
    const auto shown = std::ranges::count_if(Object()->Children(), &SceneObject::IsShownItself);
    // Rounds up to whole rows. Some grids become one row too high, which only adds space at the end of the list.
    const float rows = std::nearbyint(float(shown) / float(gridLayout->columns) + 0.5f);
    // With 3 columns, 7 entries give 2.83, so 3 rows. Halves round to the even number: 6 entries
    // give 2.5, so 2 rows, but 9 give 3.5, so 4.
    Get<Rectangle>()->SetHeight(rows * gridLayout->cellSize.y + (rows - 1) * gridLayout->spacing.y +
                                gridLayout->padding.Size().y);
}

void UnicornShopTab::RefreshTab() {
    UnicornShopTabBase::RefreshTab();
    grid->RequestRescale();
}

// --- Groups

bool UnicornShopTabTier::TryMerge() {
    for (int i = Object()->SiblingIndex() - 1; i >= 0; i--) {
        SceneObject* earlier = Object()->Parent()->Children()[i];
        if (!earlier->IsShownItself()) continue;
        // Loops over a copy, because `SetParent` changes the list of children.
        for (SceneObject* entry : std::vector(Object()->Children())) entry->SetParent(earlier, false);
        Log::Info("Merged " + Object()->Name() + " to " + earlier->Name());
        Object()->Hide();
        return true;
    }
    return false;
}

void UnicornShopTabWithTiers::InitTab() {
    for (const auto& tier : tiers) AddEntries(tier->unicornsData, tier->Object());
}

void UnicornShopTabWithTiers::RefreshTab() {
    UnicornShopTabBase::RefreshTab();
    for (const auto& tier : tiers)
        if (tier->Object()->IsShownItself() && !tier->TryMerge()) tier->RequestRescale();
}
