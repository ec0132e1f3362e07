/*
 * Translates between kinds of items, wardrobe panels and skeleton slots by searching two constant
 * tables. SLOT_KINDS is read in both directions: GetDressUpCategory finds the kind of a slot, and
 * AttachmentsOf collects the slots of a kind. Its rows are ranges of enumerator numbers, so they
 * depend on the order in which ClothesSlot lists its slots.
 */
#include "game/styling/ClothesKinds.h"

#include <string>

#include "engine/system/Log.h"
#include "engine/system/Names.h"

namespace {
using Kind = DressUpItemType;
using Panel = DressUpCategoryType;
using Slot = ClothesSlot;

// Several kinds can share a panel, as Pupil and EyeIris do. A kind without a row, such as
// Hairstyle, gets Panel::None.
constexpr std::pair<Kind, Panel> PANELS[] = {
    {Kind::Glasses, Panel::Glasses},     {Kind::Pupil, Panel::EyeIris},      {Kind::EyeIris, Panel::EyeIris},
    {Kind::Earring, Panel::Earring},     {Kind::Necklace, Panel::Necklace},  {Kind::Print, Panel::Print},
    {Kind::Shoe, Panel::Shoe},           {Kind::Shirt, Panel::Shirt},        {Kind::Skirt, Panel::Skirt},
    {Kind::Cloak, Panel::Cloak},         {Kind::Dress, Panel::Dress},        {Kind::Hat, Panel::Hat},
    {Kind::ChristmasTopper, Panel::Hat}, {Kind::ChristmasHorns, Panel::Hat},
};

// Both ends of a range belong to it. A new enumerator inside a range would take on that kind
// without a change here. Shoe and Skirt have two rows each, because socks and pants legs count as
// those kinds.
constexpr struct {
    Slot first, last;
    Kind kind;
} SLOT_KINDS[] = {
    {Slot::dressUp_Glasses, Slot::dressUp_Glasses, Kind::Glasses},
    {Slot::dressUp_PupilRight, Slot::dressUp_PupilLeft, Kind::Pupil},
    {Slot::dressUp_EarringLeft, Slot::dressUp_EarringRight, Kind::Earring},
    {Slot::dressUp_Necklace, Slot::dressUp_Necklace, Kind::Necklace},
    {Slot::dressUp_BodyPrint, Slot::dressUp_BodyPrint, Kind::Print},
    {Slot::dressUp_ShoeLeftBack, Slot::dressUp_ShoeRightFront, Kind::Shoe},
    {Slot::eyeIriseLeft, Slot::eyeIriseRight, Kind::EyeIris},
    {Slot::dressUp_shirts, Slot::dressUp_shirtsSleeveBack, Kind::Shirt},
    {Slot::dressUp_skirts, Slot::dressUp_skirtsBottom, Kind::Skirt},
    {Slot::dressUp_cloaks, Slot::dressUp_cloaks, Kind::Cloak},
    {Slot::christmasHatTop, Slot::christmasHatBottom, Kind::Hat},
    {Slot::christmasTopper, Slot::christmasTopper, Kind::ChristmasTopper},
    {Slot::christmasHorns, Slot::christmasHorns2, Kind::ChristmasHorns},
    {Slot::dressUp_SockLeftBack, Slot::dressUp_SockRightFront, Kind::Shoe},
    {Slot::dressUp_pantsLegF, Slot::dressUp_pantsLegB, Kind::Skirt},
};
}  // namespace

DressUpCategoryType GetCategoryFromItemType(DressUpItemType type) {
    for (const auto& [kind, panel] : PANELS)
        if (kind == type) return panel;
    return Panel::None;
}

DressUpItemType GetDressUpCategory(ClothesSlot slot) {
    for (const auto& [first, last, kind] : SLOT_KINDS)
        if (first <= slot && slot <= last) return kind;
    // Each enumerator of ClothesSlot lies in one of the rows, so only a number outside them gets
    // here.
    Log::Error("Category not defined for slot " + std::to_string(int(slot)));
    return Kind::Null;
}

DressUpItemType GetDressUpCategory(ClothesSlotFairyGirl slot) {
    using enum ClothesSlotFairyGirl;
    if (slot <= sleeveR) return Kind::Dress;
    if (slot == necklace) return Kind::Necklace;
    return slot == shoeL || slot == shoeR ? Kind::Shoe : Kind::Null;
}

std::string_view SlotNameOf(ClothesSlot slot) {
    // The skeleton spells the two iris slots differently from the enumerators; the other slots
    // share the enumerator's name.
    if (slot == Slot::eyeIriseLeft) return "eyeIrisLeft";
    if (slot == Slot::eyeIriseRight) return "eyeIrisRight";
    return NameOf(slot);
}

std::vector<ClothesAttachment> AttachmentsOf(DressUpItemType type) {
    std::vector<ClothesAttachment> all;
    // EyeIris yields the two pupil slots and then the two iris slots, while Pupil yields only its
    // own two. A kind without a row, such as Dress, yields an empty list.
    for (const auto& [first, last, kind] : SLOT_KINDS)
        if (kind == type || (kind == Kind::Pupil && type == Kind::EyeIris))
            for (int slot = int(first); slot <= int(last); slot++) all.push_back(Slot(slot));
    return all;
}
