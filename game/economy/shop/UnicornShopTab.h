// Two layouts for the tab with pets: a single grid, or groups in the scene file that are merged into one grid when the
// player first opens the tab.
#pragma once

#include "game/economy/shop/UnicornShopTabBase.h"

// A grid whose children are the shop's entries. The grid's height fits the visible entries.
class UnicornShopGrid : public Component {
public:
    std::vector<std::shared_ptr<UnicornSpawnData>> unicornsData = UnicornSpawnData::All();
    Needed<GridLayout> gridLayout;
    AUTHORED(Component, unicornsData, gridLayout)

    // Updates the height in the next frame.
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

    // Moves the entries of this group to the nearest visible group before it, and hides this group. Returns false if
    // there is no visible group before it.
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
