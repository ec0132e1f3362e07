/*
 * Pet types are read from their file on the first call of All and then shared: Find hands out
 * pointers to the same objects, so an image rendered through one pointer is there for the others.
 * In JSON, a pointer to a pet type is stored as the type's name and looked up again with Find when
 * it is read.
 */
#include "game/economy/UnicornSpawnData.h"

#include "engine/scene/Assets.h"
#include "engine/skeleton/FigureStill.h"
#include "engine/system/PerRun.h"
#include "game/pets/AnimalData.h"

namespace {

struct PetTypesFile : DataFile<PetTypesFile> {
    std::vector<UnicornSpawnData> pets;
    RECORD(pets)
};

PerRun<std::vector<std::shared_ptr<UnicornSpawnData>>> petTypes;

std::string_view FigureOfGrown(UnicornTypes type) {
    const UnicornCategory category = AnimalData::GetUnicornCategoryFromUnicornType(type);
    return category == UnicornCategory::Tall     ? "TallPet"
           : category == UnicornCategory::Flying ? "WingedPet"
                                                 : "SmallPet";
}

// Returns null if the skeleton can't be loaded. Egg and GrownUp take null as "not rendered yet",
// so they try again on their next call.
std::shared_ptr<Artwork> StillOfPet(std::string_view figure, const std::string& skin) {
    const auto data = Assets::Load<SkeletonData>(figure);
    return data ? FigureStill(data, skin, UnicornSpawnData::PICTURE_SIDE) : nullptr;
}

}  // namespace

const std::vector<std::shared_ptr<UnicornSpawnData>>& UnicornSpawnData::All() {
    if (!petTypes->empty()) return petTypes;
    const auto file = PetTypesFile::FromFile("data/PetTypes");
    for (const UnicornSpawnData& pet : file->pets) petTypes->push_back(std::make_shared<UnicornSpawnData>(pet));
    // An empty list also means "not loaded yet", so without this error each call would read the
    // file again.
    if (petTypes->empty()) throw ContentError("data/PetTypes.json: \"pets\" must be set");
    return petTypes;
}

std::shared_ptr<UnicornSpawnData> UnicornSpawnData::Find(UnicornTypes type) {
    for (const auto& pet : All())
        if (pet->unicornType == type) return pet;
    return nullptr;
}

const std::shared_ptr<Artwork>& UnicornSpawnData::Egg() const {
    // All eggs share one skeleton and differ only in the skin.
    if (!egg) egg = StillOfPet("Egg", AnimalData::GetUnicornSkinNameByType(unicornType, false));
    return egg;
}

const std::shared_ptr<Artwork>& UnicornSpawnData::GrownUp() const {
    if (!grownUp) grownUp = StillOfPet(FigureOfGrown(unicornType), AnimalData::GetUnicornSkinNameByType(unicornType));
    return grownUp;
}

void FieldTraits<std::shared_ptr<UnicornSpawnData>>::Read(std::shared_ptr<UnicornSpawnData>& value, const Json& json,
                                                          FieldReader& reader) {
    UnicornTypes type = UnicornTypes::None;
    FieldTraits<UnicornTypes>::Read(type, json, reader);
    // A type that isn't in the list gives null, so code that uses the field must expect that.
    value = UnicornSpawnData::Find(type);
}

void FieldTraits<std::shared_ptr<UnicornSpawnData>>::Write(const std::shared_ptr<UnicornSpawnData>& value, Json& json) {
    FieldTraits<UnicornTypes>::Write(value ? value->unicornType : UnicornTypes::None, json);
}
