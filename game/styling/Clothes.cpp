/*
 * Loads the images of clothes and icons, and answers questions about names, scales and the
 * contents of sets. Pieces and icons all go through LoadClothesPicture, which uses one shared
 * cache and reports a missing or faulty file with a log entry and a null result, so callers must
 * be ready for null.
 */
#include "game/styling/Clothes.h"

#include "engine/scene/Assets.h"
#include "engine/skeleton/SkinPictures.h"
#include "engine/system/Log.h"
#include "engine/system/PerRun.h"

namespace {
// A cache of recoloured images of clothes, shared by all figures that wear them.
struct ClothesPictures {
    // Must stay above pictures: members are initialised in the order of declaration, and pictures
    // is built from the reader.
    FieldReader reader{FieldReader::Mode::Strict, "clothes"};
    SkinPictures pictures{"pictures/", reader};
};
PerRun<ClothesPictures> clothesPictures;

std::shared_ptr<Artwork> LoadClothesPicture(const std::string& path, const Recoloring& colors) {
    if (path.empty()) return nullptr;
    if (!Assets::Exists("pictures/" + path + ".svg")) {
        Log::Error("Clothes sprite not found: " + path);
        return nullptr;
    }
    try {
        return clothesPictures->pictures.Load(path, colors);
    } catch (const ContentError&) {
        Log::Error("Sprite not loaded correctly, path: " + path);
        return nullptr;
    }
}
}  // namespace

std::shared_ptr<Artwork> ClothesItem::TryGetSprite(UnicornCategory category) const {
    // The first entry for this body type wins. If its path is empty, the result is null and
    // spritePath is not tried.
    const auto own = std::ranges::find(specificSpritesPath, category, &OtherSpritesPaths::unicornCategory);
    return LoadClothesPicture(own == specificSpritesPath.end() ? spritePath : own->path, colors);
}

std::shared_ptr<Artwork> ClothesItemFairyGirl::TryGetSprite() const {
    return LoadClothesPicture(spritePath, colors);
}

std::shared_ptr<Artwork> DressUpIcon::Load() const {
    return LoadClothesPicture(path, colors);
}

std::string_view DressUpData::ItemName() const {
    return NameOf(dressUpItem);
}
std::string_view DressUpDataFairyGirl::ItemName() const {
    return NameOf(dressUpItem);
}
std::string_view DressUpHairstyleData::ItemName() const {
    return NameOf(hairstyle);
}
std::string_view DressUpSetData::ItemName() const {
    return NameOf(set);
}

float DressUpData::IconScale() const {
    using enum DressUpItemType;
    if (category == Print || category == Shoe) return 1.5f;
    return category == Necklace || category == EyeIris || category == Cloak ? 1.1f : 1;
}

std::vector<ClothesItem> DressUpSetData::Clothes() const {
    std::vector<ClothesItem> all;
    for (const DressUpData& item : dressUpItems) std::ranges::copy(item.clothesItems, std::back_inserter(all));
    return all;
}

std::vector<DressUpItemType> DressUpSetData::ClothesTypes() const {
    std::vector<DressUpItemType> kinds;
    // Gives one entry per item in the set's order, so a kind appears twice if two items share it.
    for (const DressUpData& item : dressUpItems) kinds.push_back(item.category);
    return kinds;
}
