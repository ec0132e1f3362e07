// The two ways to lay the tab of pets out: one grid, or groups that are authored apart and become one grid when the
// player first sees them.
#pragma once

#include "game/economy/shop/UnicornShopTabBase.h"

// The entries are its children. It is as high as those that are shown need.
class UnicornShopGrid : public Component {
public:
    std::vector<std::shared_ptr<UnicornSpawnData>> unicornsData = UnicornSpawnData::All();
    Needed<GridLayout> gridLayout;
    AUTHORED(Component, unicornsData, gridLayout)

    // In the next frame.
    void RequestRescale();

protected:
    void OnEnable() override { RequestRescale(); }

private:
    void Rescale();

    SequenceHandle rescale;
};

class UnicornShopTab : public UnicornShopTabBase {
public:
    Needed<UnicornShopGrid> grid;
    AUTHORED(UnicornShopTabBase, grid)

    void RefreshTab() override;

protected:
    void InitTab() override { AddEntries(grid->unicornsData, grid->Object()); }
};

class UnicornShopTabTier : public UnicornShopGrid {
public:
    AUTHORED(UnicornShopGrid)

    // Gives its entries to the nearest group before it that is shown, and hides. False if there is none.
    bool TryMerge();
};

class UnicornShopTabWithTiers : public UnicornShopTabBase {
public:
    std::vector<Ref<UnicornShopTabTier>> tiers;
    AUTHORED(UnicornShopTabBase, tiers)

    void RefreshTab() override;

protected:
    void InitTab() override;
};
