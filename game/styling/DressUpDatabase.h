// The catalogue: all that pets and the fairy girl can wear, and which of it the player has opened with coins. It lies
// in data/DressUp.json (content/README.md tells how it is written) and is there in every scene.
#pragma once

#include "game/styling/Clothes.h"
#include "game/styling/ClothesSaves.h"

class DressUpDatabase {
public:
    std::vector<DressUpData> defaultDressUps, christmasDressUps;
    std::vector<DressUpHairstyleData> hairstyles;
    std::vector<DressUpSetData> sets;
    std::vector<DressUpDataFairyGirl> defaultDressUpFairy;

    static constexpr std::string_view FOLDER = "data";
    static std::shared_ptr<DressUpDatabase> FromFile(const std::string& path);

    // None if the file can't be read. Then nobody wears anything, and saved outfits are left alone.
    static const DressUpDatabase* Instance();
    // Another one for the rest of the run, or none.
    static void Use(std::shared_ptr<const DressUpDatabase> catalogue);

    // --- Things, open or not. None for what isn't there, or belongs to another season.
    static const DressUpData* Find(UnicornDressUpItem item);
    static const DressUpDataFairyGirl* Find(FairyDressUpItem item);

    // --- What can be worn: it is there, and open
    // The pieces of an outfit; the entries that have none are added to `notAvailableItems`.
    static std::vector<ClothesItem> GetClothingItemsUnicorn(const std::vector<DressUpItemInfo>& items,
                                                            std::vector<DressUpItemInfo>& notAvailableItems);
    static std::vector<ClothesItemFairyGirl> GetClothingItemsFairyGirl(const std::vector<FairyDressUpItemInfo>& items);
    static bool IsHairstyleAvailable(Hairstyle hairstyle);

    // --- What was opened
    static bool IsUnlocked(DressUpCategoryType category, const ILockableDressUp& item);
    // The names, in the order in which they were opened. It is the same list for everybody, all through the run.
    static std::vector<std::string>& LoadUnlockedItems(DressUpCategoryType category);
    static void SaveUnlockedItems(DressUpCategoryType category, const std::vector<std::string>& names);
    // Adds the name and saves the list; false if it was there already.
    static bool Unlock(DressUpCategoryType category, std::string_view itemName);
};
