#include "game/styling/Tailor.h"

#include "engine/system/Log.h"
#include "game/core/utility/SkeletonUtils.h"

namespace {
// For each kind of clothes, the skin that contains its placeholder images. The images of an item replace them. Eyes
// aren't listed, because their placeholders are in the pet's own skin.
const std::map<DressUpItemType, std::string_view> DRESS_UP_SKIN_NAMES = {
    {DressUpItemType::Glasses, "dressUp/Glasses"},
    {DressUpItemType::Earring, "dressUp/Earrings"},
    {DressUpItemType::Necklace, "dressUp/Necklace"},
    {DressUpItemType::Print, "dressUp/Prints"},
    {DressUpItemType::Shoe, "dressUp/Shoes"},
    {DressUpItemType::Shirt, "dressUp/Shirts"},
    {DressUpItemType::Skirt, "dressUp/Skirts"},
    {DressUpItemType::Cloak, "dressUp/Cloaks"},
    {DressUpItemType::Hat, "dressUp/christmasHats"},
    {DressUpItemType::ChristmasTopper, "dressUp/christmasTopper"},
    {DressUpItemType::ChristmasHorns, "dressUp/christmasHorns"},
};
}  // namespace

std::shared_ptr<Skin> Tailor::NewSkin(std::string_view from) const {
    auto skin = std::make_shared<Skin>("custom skin");
    if (const auto plain = figure.Data().FindSkin(from)) skin->Add(*plain);
    return skin;
}

// Adds the hair of this hairstyle. Does nothing for `Default`, for which the skeletons have no skin.
void Tailor::Add(Skin& skin, Hairstyle hairstyle) const {
    const std::string name(hairstyle == Hairstyle::Holographic ? "Holo" : NameOf(hairstyle));
    if (const auto hair = figure.Data().FindSkin("dressUp/Hair_" + name)) skin.Add(*hair);
}

void Tailor::Add(Skin& skin, const BodyPatternInfo& pattern) const {
    const auto shared = figure.Data().FindSkin("dressUp/Pattern_" + std::string(NameOf(pattern.pattern)));
    if (!shared) return;
    // Copy the skin, since other pets wear the same pattern in other colours.
    Skin own(shared->Name());
    for (const auto& [slot, name, drawing] : shared->Drawings()) own.Set(slot, name, drawing->Copy());
    SkeletonUtils::ChangeColor(own, figure.Pose(), pattern.color);
    skin.Add(own);
}

void Tailor::Add(Skin& skin, const std::vector<ClothesItem>& pieces) const {
    for (const ClothesItem& piece : pieces) {
        const DressUpItemType kind = GetDressUpCategory(piece.slot);
        const auto named = DRESS_UP_SKIN_NAMES.find(kind);
        const Skin* samples = named == DRESS_UP_SKIN_NAMES.end() ? &skin : figure.Data().FindSkin(named->second).get();
        if (!ChangeSkinAttachment(skin, samples, SlotNameOf(piece.slot), SlotNameOf(piece.attachmentName),
                                  piece.TryGetSprite(body)))
            Log::Error("Template attachment for " + std::string(NameOf(kind)) + " " + std::string(NameOf(piece.slot)) +
                       " is null");
    }
}

void Tailor::Add(Skin& skin, const std::vector<ClothesItemFairyGirl>& pieces) const {
    const auto samples = figure.Data().FindSkin("default");
    for (const ClothesItemFairyGirl& piece : pieces)
        if (!ChangeSkinAttachment(skin, samples.get(), NameOf(piece.slot), NameOf(piece.attachmentName),
                                  piece.TryGetSprite()))
            Log::Error("Template attachment for " + std::string(NameOf(piece.slot)) + " is null");
}

// Replaces a placeholder image of the skeleton by `picture`. Returns false if the placeholder is missing.
bool Tailor::ChangeSkinAttachment(Skin& skin, const Skin* samples, std::string_view slotName, std::string_view drawing,
                                  std::shared_ptr<Artwork> picture) const {
    if (!picture) return true;
    const int slot = figure.Data().Slot(slotName);
    if (slot < 0) {
        Log::Error("Attachment not found");
        return true;
    }
    const auto sample = samples ? samples->Get(slot, drawing) : nullptr;
    if (sample) skin.Set(slot, drawing, sample->Showing(std::move(picture), nullptr));
    return sample != nullptr;
}

void Tailor::ApplySkin(std::shared_ptr<Skin> skin) const {
    figure.SetSkin(std::move(skin));
    figure.Pose().ResetSlots();
    // Apply the animations again, else the hair would lose its colour for a frame.
    figure.Step(0);
}
