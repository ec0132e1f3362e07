/*
 * Answers which clothes are in the catalogue and which of them the player may use. The catalogue
 * is loaded on the first call of `Instance`, unless `Use` has set one before. Purchases are lists
 * of names, one for each category, which are read from the saved game on first use and then kept
 * in memory. An outfit passes through both parts: each worn item is looked up, then checked
 * against the purchases, and only then turned into images.
 */
#include "game/styling/DressUpDatabase.h"

#include "engine/scene/Assets.h"
#include "game/core/MainConfig.h"
#include "sdk/core/save/PerGame.h"
#include "sdk/core/save/SavedKey.h"

namespace {
struct UnlockedItemsSave {
    std::vector<std::string> unlockButtonsItemNames;
    RECORD(unlockButtonsItemNames)
};
constexpr SavedKey<UnlockedItemsSave> UNLOCKED_ITEMS{"*_category_items_unlocked"};

PerRun<std::shared_ptr<const DressUpDatabase>> theCatalogue;
// Null is a valid catalogue, so the pointer alone can't tell "none" from "not loaded yet". This
// flag also keeps a load that returned null from being repeated on each call.
PerRun<bool> isCatalogueChosen{false};
PerGame<std::map<DressUpCategoryType, std::vector<std::string>>> unlockedItems;

template <class Data, class Name>
const Data* FirstWith(const std::vector<Data>& list, Name Data::*field, Name name) {
    const auto found = std::ranges::find(list, name, field);
    return found == list.end() ? nullptr : &*found;
}

template <class Piece, class Item>
std::vector<Piece> PiecesOf(const std::vector<WornItem<Item>>& outfit, std::vector<WornItem<Item>>& refused) {
    // `refused` stays empty here, so that without a catalogue the caller doesn't take the whole
    // outfit for unavailable.
    if (!DressUpDatabase::Instance()) {
        Log::Error("DressUpDatabase not found.");
        return {};
    }
    std::vector<Piece> pieces;
    for (const WornItem<Item>& worn : outfit) {
        const auto* data = DressUpDatabase::Find(worn.item);
        if (data && DressUpDatabase::IsUnlocked(GetCategoryFromItemType(data->category), *data))
            std::ranges::copy(data->clothesItems, std::back_inserter(pieces));
        else
            refused.push_back(worn);
    }
    return pieces;
}
}  // namespace

const DressUpDatabase* DressUpDatabase::Instance() {
    if (!*isCatalogueChosen) Use(Assets::Load<DressUpDatabase>("DressUp"));
    return theCatalogue->get();
}

void DressUpDatabase::Use(std::shared_ptr<const DressUpDatabase> catalogue) {
    *theCatalogue = std::move(catalogue);
    *isCatalogueChosen = true;
}

// --- Items

const DressUpData* DressUpDatabase::Find(UnicornDressUpItem item) {
    if (!Instance()) return nullptr;
    const DressUpData* everyday = FirstWith(Instance()->defaultDressUps, &DressUpData::dressUpItem, item);
    // The everyday list comes first. A Christmas item is found only during that event, so in other
    // seasons `PiecesOf` refuses it even if it was bought.
    if (everyday || MainConfig::EVENT_THEME != EventTheme::Christmas) return everyday;
    return FirstWith(Instance()->christmasDressUps, &DressUpData::dressUpItem, item);
}

const DressUpDataFairyGirl* DressUpDatabase::Find(FairyDressUpItem item) {
    return Instance() ? FirstWith(Instance()->defaultDressUpFairy, &DressUpDataFairyGirl::dressUpItem, item) : nullptr;
}

std::vector<ClothesItem> DressUpDatabase::GetClothingItemsUnicorn(const std::vector<DressUpItemInfo>& items,
                                                                  std::vector<DressUpItemInfo>& notAvailableItems) {
    return PiecesOf<ClothesItem>(items, notAvailableItems);
}

std::vector<ClothesItemFairyGirl> DressUpDatabase::GetClothingItemsFairyGirl(
    const std::vector<FairyDressUpItemInfo>& items) {
    std::vector<FairyDressUpItemInfo> refused;
    return PiecesOf<ClothesItemFairyGirl>(items, refused);
}

bool DressUpDatabase::IsHairstyleAvailable(Hairstyle hairstyle) {
    if (!Instance()) return false;
    const auto* data = FirstWith(Instance()->hairstyles, &DressUpHairstyleData::hairstyle, hairstyle);
    return data && IsUnlocked(DressUpCategoryType::Hairstyle, *data);
}

// --- Purchases

bool DressUpDatabase::IsUnlocked(DressUpCategoryType category, const ILockableDressUp& item) {
    // Only items locked by coins need a purchase. Any other lock type counts as unlocked here.
    if (!Instance() || item.LockType() != DressUpLockType::Coins) return true;
    return std::ranges::count(LoadUnlockedItems(category), item.ItemName()) > 0;
}

std::vector<std::string>& DressUpDatabase::LoadUnlockedItems(DressUpCategoryType category) {
    // Reads the save only when the category is new in the map. A std::map doesn't move its
    // entries, so the returned reference stays valid when other categories are added.
    const auto [list, isNew] = unlockedItems->try_emplace(category);
    if (isNew) list->second = UNLOCKED_ITEMS[category]().unlockButtonsItemNames;
    return list->second;
}

// `Unlock` passes the cached list itself, in which case the assignment changes nothing and only
// the saving matters.
void DressUpDatabase::SaveUnlockedItems(DressUpCategoryType category, const std::vector<std::string>& names) {
    (*unlockedItems)[category] = names;
    UNLOCKED_ITEMS[category].Set({names});
}

bool DressUpDatabase::Unlock(DressUpCategoryType category, std::string_view itemName) {
    std::vector<std::string>& names = LoadUnlockedItems(category);
    if (std::ranges::count(names, itemName) > 0) return false;
    names.emplace_back(itemName);
    SaveUnlockedItems(category, names);
    return true;
}
