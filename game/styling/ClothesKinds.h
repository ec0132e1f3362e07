// The words of the wardrobe: which kinds of things are worn, and where on a figure they hang. Names and numbers are in
// saved games.
#pragma once

#include <string_view>
#include <vector>

#include "game/core/save/StylingTypes.h"

// clang-format off
// One thing of each kind is worn at a time.
enum class DressUpItemType {
    Null, Glasses, Pupil, Earring, Necklace, Print, Shoe, EyeIris, Shirt, Skirt, Cloak, Hat, ChristmasTopper,
    ChristmasHorns, Dress, Hairstyle, ClothesSet,
};

enum class DressUpLockType { Unlocked, Coins };

enum class ClothesSet { Edgy, Fire, Futuristic, Holographic, School };

enum class BodyPatterns { Default, Cow, Flowers, Geometric, Hearts, Peony, Skeleton, Stars, Tiger };

// The slots of the pets' skeletons, under their names there; but see SlotNameOf.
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
// The drawing that a piece replaces. On pets it is named like its slot.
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

// The panel of the wardrobe in which things of this kind lie.
DressUpCategoryType GetCategoryFromItemType(DressUpItemType type);

// The kind of thing that hangs there.
DressUpItemType GetDressUpCategory(ClothesSlot slot);
DressUpItemType GetDressUpCategory(ClothesSlotFairyGirl slot);

// What the skeleton calls it: the irises are spelt differently there.
std::string_view SlotNameOf(ClothesSlot slot);

// All that things of this kind may bring; eyes bring pupils, too.
std::vector<ClothesAttachment> AttachmentsOf(DressUpItemType type);
