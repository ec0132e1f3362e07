// The data of one pet, and properties of its type.
#pragma once

#include <string>

#include "game/core/save/PetTypes.h"

struct AnimalData {
    UnicornTypes type = UnicornTypes::None;
    AnimalLifeTypes lifeType = AnimalLifeTypes::Adult;
    int id = 0;  // unique and never changed; many saved keys end with it

    static UnicornCategory GetUnicornCategoryFromUnicornType(UnicornTypes type);
    // Returns a skin name such as "tallSkins/tallEmo" for a grown pet, or "tallEmo" for an egg or newborn.
    static std::string GetUnicornSkinNameByType(UnicornTypes type, bool adult = true);
};
