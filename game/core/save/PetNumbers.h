// Each egg gets a new number, which the pet keeps when it grows up. The values of eggs and newborn pets are saved under
// this number.
#pragma once

#include <limits>
#include <string>

#include "engine/system/Names.h"
#include "game/core/save/PetTypes.h"
#include "sdk/core/save/SavedKey.h"

class PetNumbers {
public:
    static int Of(UnicornTypes type) { return NUMBERS[type](); }
    // Returns the young pet's number, under which its values are saved. Gives the pet a new number if it has none or
    // shares it with another pet.
    static int OfYoung(UnicornTypes type) {
        const int number = NUMBERS_OR_NONE[type]();
        return number >= 0 && CountHolders(number) == 1 ? number : GiveNext(type);
    }
    // Never returns a number that a pet already has, even if the saved counter was damaged. Otherwise the new egg would
    // overwrite that pet's saved values.
    static int Next() {
        int number = std::clamp(NEXT(), 0, std::numeric_limits<int>::max() / 2);
        while (CountHolders(number) > 0) number++;
        return number;
    }

    static int GiveNext(UnicornTypes type) {
        const int number = Next();
        NEXT.Set(number + 1);
        NUMBERS[type].Set(number);
        return number;
    }

private:
    static constexpr SavedKey<int> NEXT{"AnimalId"}, NUMBERS{"*Number"}, NUMBERS_OR_NONE{"*Number", -1};

    static int CountHolders(int number) {
        int count = 0;
        for (int i = 0; i < UNICORN_TYPE_COUNT; i++) count += NUMBERS_OR_NONE[UnicornTypes(i)]() == number;
        return count;
    }
};
