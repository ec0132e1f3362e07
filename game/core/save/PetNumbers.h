// The numbers of the pets. Each egg gets the next one, which the pet keeps: the values of eggs and newborns are saved
// under it.
#pragma once

#include <limits>
#include <string>

#include "engine/system/Names.h"
#include "game/core/save/PetTypes.h"
#include "sdk/core/save/SavedKey.h"

class PetNumbers {
public:
    static int Of(UnicornTypes type) { return NUMBERS[type](); }
    // For an egg or newborn. If its number is lost or also belongs to another pet, it gets a new one; otherwise it
    // would hatch or grow with the other pet's saved values.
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
