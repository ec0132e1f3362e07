// The saved outfits: one for each type of pet, and one for the fairy girl. A damaged save counts as an empty outfit.
#pragma once

#include <algorithm>
#include <string_view>
#include <vector>

#include "engine/system/Fields.h"
#include "game/core/save/PetTypes.h"
#include "game/styling/ClothesKinds.h"

template <class Item>
struct WornItem {
    DressUpItemType itemType = DressUpItemType::Null;
    Item item{};
    RECORD(itemType, item)
    bool operator==(const WornItem&) const = default;
};
using DressUpItemInfo = WornItem<UnicornDressUpItem>;
using FairyDressUpItemInfo = WornItem<FairyDressUpItem>;

// The worn items, at most one of each kind. A new item replaces the worn one of its kind.
template <class Item>
struct WornItems {
    std::vector<WornItem<Item>> items;
    RECORD(items)

    void AddItem(DressUpItemType type, Item item) {
        if (const auto worn = std::ranges::find(items, type, &WornItem<Item>::itemType); worn != items.end())
            worn->item = item;
        else
            items.push_back({type, item});
    }
    // Returns false if no item of this kind was worn.
    bool RemoveItem(DressUpItemType type) {
        return std::erase_if(items, [&](const auto& worn) { return worn.itemType == type; }) > 0;
    }
    void RemoveItems(const std::vector<DressUpItemType>& types) {
        for (const DressUpItemType type : types) RemoveItem(type);
    }
    std::vector<Item> GetItems() const {
        std::vector<Item> all;
        for (const auto& worn : items) all.push_back(worn.item);
        return all;
    }
    bool HasCategoryItems(DressUpItemType type) const {
        return std::ranges::count(items, type, &WornItem<Item>::itemType) > 0;
    }
    bool HasCategoryItems(DressUpCategoryType category) const {
        return std::ranges::any_of(
            items, [&](const auto& worn) { return GetCategoryFromItemType(worn.itemType) == category; });
    }
};

struct BodyPatternInfo {
    BodyPatterns pattern = BodyPatterns::Default;
    Color color = CLEAR;
    RECORD(pattern, color)
};

struct SkinSaveClothes : WornItems<UnicornDressUpItem> {
    Hairstyle hairstyle = Hairstyle::Default;
    BodyPatternInfo patternInfo;
    RECORD(items, hairstyle, patternInfo)

    void ResetItems() { items.clear(); }
    // Adds the items without removing others of the same kind.
    void AddItems(const std::vector<DressUpItemInfo>& more) { items.insert(items.end(), more.begin(), more.end()); }
};

using SkinSaveClothesFairy = WornItems<FairyDressUpItem>;

struct UnicornClothesSave {
    static SkinSaveClothes LoadSkinItems(UnicornTypes unicornType);
    static void SaveSkinItems(UnicornTypes unicornType, const SkinSaveClothes& saveItems);
};

struct FairyGirlClothesSave {
    static SkinSaveClothesFairy LoadSkinItems();
    static void SaveSkinItems(const SkinSaveClothesFairy& saveItems);
};
