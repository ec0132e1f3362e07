// The enumerations of the wardrobe: the kinds of items, and the slots of a skeleton in which they are shown. Their
// names and numbers are in saved games, so they must not change.
#pragma once

#include <string_view>
#include <vector>

#include "game/core/save/StylingTypes.h"

// clang-format off
// A pet wears at most one item of each kind.
enum class DressUpItemType {
    Null, Glasses, Pupil, Earring, Necklace, Print, Shoe, EyeIris, Shirt, Skirt, Cloak, Hat, ChristmasTopper,
    ChristmasHorns, Dress, Hairstyle, ClothesSet,
};

enum class DressUpLockType { Unlocked, Coins };

enum class ClothesSet { Edgy, Fire, Futuristic, Holographic, School };

enum class BodyPatterns { Default, Cow, Flowers, Geometric, Hearts, Peony, Skeleton, Stars, Tiger };

// The slots for clothes in the pets' skeletons. `SlotNameOf` returns the name that a slot has there.
enum class ClothesSlot {
    dressUp_Glasses, dressUp_PupilRight, dressUp_PupilLeft, dressUp_EarringLeft, dressUp_EarringRight,
    dressUp_Necklace, dressUp_BodyPrint,
    dressUp_ShoeLeftBack, dressUp_ShoeLeftFront, dressUp_ShoeRightBack, dressUp_ShoeRightFront,
    eyeIriseLeft, eyeIriseRight,
    dressUp_shirts, dressUp_shirtsSleeve, dressUp_shirtsSleeveBack, dressUp_skirts, dressUp_skirtsBottom,
    dressUp_cloaks, christmasHatTop, christmasHatBottom, christmasTopper, christmasHorns, christmasHorns2,
    dressUp_SockLeftBack, dressUp_SockLeftFront, dressUp_SockRightBack, dressUp_SockRightFront,
    dressUp_pantsLegF, dressUp_pantsLegB,
};
// Attachments (images in a slot) for clothes have the same names as their slots.
using ClothesAttachment = ClothesSlot;

enum class FairyDressUpItem {
    Dress_Default, Dress_Dark, Dress_Holo, Dress_Jeans, Dress_Rock, Dress_Tiger, Dress_White,
    Shoes_Default, Shoes_Dark, Shoes_Pink, Shoes_Blue,
    Necklace_Default, Necklace_Leather, Necklace_Star, Necklace_Stone,
};

enum class ClothesSlotFairyGirl {
    dressSlim, dressL_Wide, dressL_Slim, dressR_Slim, dressR_Wide, sleeveL, sleeveR, necklace, shoeL, shoeR, dressWide,
};

enum class ClothesAttachmentFairyGirl { dressSlim, dressWide, sleeveR, necklace, shoeFront, shoeInner, shoeOuter };
// clang-format on

// The panel of the wardrobe that contains items of this kind.
DressUpCategoryType GetCategoryFromItemType(DressUpItemType type);

// The kind of item that this slot shows.
DressUpItemType GetDressUpCategory(ClothesSlot slot);
DressUpItemType GetDressUpCategory(ClothesSlotFairyGirl slot);

// Returns the slot's name in a pet's skeleton, which can differ from the enumerator's name.
std::string_view SlotNameOf(ClothesSlot slot);

// All attachments that items of this kind may replace. Eyes also replace the pupils.
std::vector<ClothesAttachment> AttachmentsOf(DressUpItemType type);
