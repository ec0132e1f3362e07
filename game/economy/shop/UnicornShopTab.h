// The shop's tab with a grid of pets. `UnicornShopTabWithTiers` builds the grid from several lists of pets.
#pragma once

#include "game/economy/shop/UnicornShopTabBase.h"

// A grid whose children are the shop's entries.
class UnicornShopGrid : public Component {
public:
    std::vector<std::shared_ptr<UnicornSpawnData>> unicornsData = UnicornSpawnData::All();
    Needed<GridLayout> gridLayout;
    AUTHORED(Component, unicornsData, gridLayout)

    // Fits the grid's height to the visible entries in the next frame.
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
