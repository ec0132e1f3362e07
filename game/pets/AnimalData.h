// The record of one pet, and what its type says of it.
#pragma once

#include <string>

#include "game/core/save/PetTypes.h"

struct AnimalData {
    UnicornTypes type = UnicornTypes::None;
    AnimalLifeTypes lifeType = AnimalLifeTypes::Adult;
    int id = 0;  // given once, when the pet first came; many saved keys end in it

    static UnicornCategory GetUnicornCategoryFromUnicornType(UnicornTypes type);
    // "smallSkins/smallBlue", or without its folder for eggs and newborns.
    static std::string GetUnicornSkinNameByType(UnicornTypes type, bool adult = true);
};
