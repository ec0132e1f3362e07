// Each pet gets the next number when its egg comes, and keeps it: eggs and newborns are saved under it.
#pragma once

#include <limits>
#include <string>

#include "engine/system/Names.h"
#include "game/core/save/PetTypes.h"
#include "sdk/core/save/SavedKey.h"

class PetNumbers {
public:
    static int Of(UnicornTypes type) { return SavedData::GetInt(KeyOf(type)); }
    static int Next() { return NEXT.GetWithin(0, std::numeric_limits<int>::max() - 1); }

    static int GiveNext(UnicornTypes type) {
        const int number = Next();
        NEXT.Set(number + 1);
        SavedData::SetInt(KeyOf(type), number);
        return number;
    }

private:
    static constexpr SavedKey<int> NEXT{"AnimalId"};

    static std::string KeyOf(UnicornTypes type) { return std::string(NameOf(type)) + "Number"; }
};
