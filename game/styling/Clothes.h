// The data types of the clothes catalogue: items, the images of which they consist, hairstyles and sets. They are read
// from data/DressUp.json and never change.
#pragma once

#include <algorithm>
#include <map>
#include <memory>
#include <string>
#include <vector>

#include "engine/draw/Artwork.h"
#include "game/core/save/PetTypes.h"
#include "game/styling/ClothesKinds.h"

// Maps each colour of an SVG file, written as "#RRGGBB" in capitals, to the colour that replaces it.
using Recoloring = std::map<std::string, std::string>;

// --- Pieces. Different items may use the same image, so two pieces are only the same if all their fields are equal.

struct OtherSpritesPaths {
    UnicornCategory unicornCategory = UnicornCategory::Small;
    std::string path;
    bool operator==(const OtherSpritesPaths&) const = default;
};

// A piece of an item: one image in one slot of a pet's skeleton.
struct ClothesItem {
    std::string spritePath{};
    ClothesSlot slot{};
    ClothesAttachment attachmentName{};
    std::vector<OtherSpritesPaths> specificSpritesPath{};  // images that replace `spritePath` for certain body types
    Recoloring colors{};
    bool operator==(const ClothesItem&) const = default;

    // Returns the image for this body type. Returns null if the piece has no image, or if its file is missing, which is
    // logged.
    std::shared_ptr<Artwork> TryGetSprite(UnicornCategory category) const;
};

struct ClothesItemFairyGirl {
    std::string spritePath{};
    ClothesSlotFairyGirl slot{};
    ClothesAttachmentFairyGirl attachmentName{};
    Recoloring colors{};
    bool operator==(const ClothesItemFairyGirl&) const = default;

    std::shared_ptr<Artwork> TryGetSprite() const;
};

// Adds new pieces to the worn ones. A worn piece that has the same `key` as a new one, for example the same slot, is
// removed.
template <class Piece, class Key>
void ReplacePieces(std::vector<Piece>& worn, const std::vector<Piece>& pieces, Key Piece::*key) {
    std::erase_if(worn, [&](const Piece& old) { return std::ranges::count(pieces, old.*key, key) > 0; });
    worn.insert(worn.end(), pieces.begin(), pieces.end());
}

// --- Items

// An item with a button in the wardrobe: clothes, a hairstyle or a set.
class ILockableDressUp {
public:
    virtual std::string_view ItemName() const = 0;  // the name under which its purchase is saved
    virtual std::shared_ptr<Artwork> Thumbnail() const = 0;
    virtual DressUpLockType LockType() const = 0;
    virtual int Price() const = 0;
    virtual float IconScale() const { return 1; }
    virtual DressUpItemType Category() const = 0;

protected:
    ~ILockableDressUp() = default;
};

struct DressUpIcon {
    std::string path{};
    Recoloring colors{};
    std::shared_ptr<Artwork> Load() const;
};

// An item with its own lock and price.
struct PricedDressUp : ILockableDressUp {
    DressUpIcon icon;
    DressUpLockType lockType = DressUpLockType::Unlocked;
    int coinsPrice = 0;

    std::shared_ptr<Artwork> Thumbnail() const override { return icon.Load(); }
    DressUpLockType LockType() const override { return lockType; }
    int Price() const override { return coinsPrice; }
};

struct DressUpData final : PricedDressUp {
    UnicornDressUpItem dressUpItem = UnicornDressUpItem::None;
    DressUpItemType category = DressUpItemType::Null;
    std::vector<ClothesItem> clothesItems;

    std::string_view ItemName() const override;
    float IconScale() const override;
    DressUpItemType Category() const override { return category; }
};

struct DressUpDataFairyGirl final : PricedDressUp {
    FairyDressUpItem dressUpItem = FairyDressUpItem::Dress_Default;
    DressUpItemType category = DressUpItemType::Null;
    std::vector<ClothesItemFairyGirl> clothesItems;

    std::string_view ItemName() const override;
    DressUpItemType Category() const override { return category; }
};

struct DressUpHairstyleData final : PricedDressUp {
    Hairstyle hairstyle = Hairstyle::Default;

    std::string_view ItemName() const override;
    DressUpItemType Category() const override { return DressUpItemType::Hairstyle; }
};

// A set of items that a pet puts on together. The lock and the price of its first item apply to the whole set.
struct DressUpSetData final : ILockableDressUp {
    ClothesSet set = ClothesSet::Edgy;
    DressUpIcon icon;
    std::vector<DressUpData> dressUpItems;  // never empty

    std::string_view ItemName() const override;
    std::shared_ptr<Artwork> Thumbnail() const override { return icon.Load(); }
    DressUpLockType LockType() const override { return dressUpItems.front().lockType; }
    int Price() const override { return dressUpItems.front().coinsPrice; }
    DressUpItemType Category() const override { return DressUpItemType::ClothesSet; }

    std::vector<ClothesItem> Clothes() const;
    std::vector<DressUpItemType> ClothesTypes() const;
};
