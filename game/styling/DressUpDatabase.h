// The clothes catalogue: everything that pets and the fairy girl can wear, and which of these items the player has
// bought. It is read from data/DressUp.json, whose format content/README.md describes, and available in every scene.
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

    // Returns the catalogue, or null if its file can't be read. Without a catalogue no clothes are shown, but saved
    // outfits stay unchanged.
    static const DressUpDatabase* Instance();
    // Sets another catalogue for the rest of the session. With null, the game has no catalogue.
    static void Use(std::shared_ptr<const DressUpDatabase> catalogue);

    // --- Finds any item, bought or not. Returns null if the item isn't in the catalogue, or belongs to another season.
    static const DressUpData* Find(UnicornDressUpItem item);
    static const DressUpDataFairyGirl* Find(FairyDressUpItem item);

    // --- Only items that can be worn: those in the catalogue that are free or bought
    // Returns the images that make up these items. Items that the player can't use are added to `notAvailableItems`
    // instead.
    static std::vector<ClothesItem> GetClothingItemsUnicorn(const std::vector<DressUpItemInfo>& items,
                                                            std::vector<DressUpItemInfo>& notAvailableItems);
    static std::vector<ClothesItemFairyGirl> GetClothingItemsFairyGirl(const std::vector<FairyDressUpItemInfo>& items);
    static bool IsHairstyleAvailable(Hairstyle hairstyle);

    // --- Purchases
    static bool IsUnlocked(DressUpCategoryType category, const ILockableDressUp& item);
    // Returns the names of this category's bought items, in the order of purchase. All callers get the same list.
    static std::vector<std::string>& LoadUnlockedItems(DressUpCategoryType category);
    static void SaveUnlockedItems(DressUpCategoryType category, const std::vector<std::string>& names);
    // Saves the item as bought. Returns false if it had been bought before.
    static bool Unlock(DressUpCategoryType category, std::string_view itemName);
};
