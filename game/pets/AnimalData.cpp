/*
 * Finds a pet's category and skin folder by comparing the start of its type name with a small
 * table.
 */
#include "game/pets/AnimalData.h"

#include "engine/system/Names.h"

namespace {
struct Kind {
    std::string_view word;
    UnicornCategory category;
    std::string_view folder;
};
constexpr Kind KINDS[] = {{"Small", UnicornCategory::Small, "smallSkins/"},
                          {"Tall", UnicornCategory::Tall, "tallSkins/"},
                          {"Pegasie", UnicornCategory::Flying, "pegasieSkins/"}};

// The first matching word wins. `TallJelly_IAP` starts with "Tall", which gives the tall category
// and the skin "tallSkins/tallJelly_IAP". A type that matches no word gives null; its category is
// then `Null` and its skin name has no folder.
const Kind* KindOf(UnicornTypes type) {
    for (const Kind& kind : KINDS)
        if (NameOf(type).starts_with(kind.word)) return &kind;
    return nullptr;
}
}  // namespace

UnicornCategory AnimalData::GetUnicornCategoryFromUnicornType(UnicornTypes type) {
    const Kind* kind = KindOf(type);
    return kind ? kind->category : UnicornCategory::Null;
}

std::string AnimalData::GetUnicornSkinNameByType(UnicornTypes type, bool adult) {
    std::string name(NameOf(type));
    if (!name.empty()) name[0] = char(std::tolower(name[0]));
    const Kind* kind = KindOf(type);
    return adult && kind ? std::string(kind->folder) + name : name;
}
