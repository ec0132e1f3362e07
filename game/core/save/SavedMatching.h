// The two pets in the matching machine while it makes an egg, saved by their numbers. The room loads them before other
// pets, so that the machine can continue.
#pragma once

#include "game/core/save/PetNumbers.h"

struct SavedMatching {
    static constexpr SavedKey<bool> IS_ACTIVE{"MatchingMachineActive"};
    static constexpr SavedKey<int> FIRST_PARENT{"MatchingAnimal1"}, SECOND_PARENT{"MatchingAnimal2"};

    static bool Includes(UnicornTypes type) {
        const int number = PetNumbers::Of(type);
        return IS_ACTIVE() && (number == FIRST_PARENT() || number == SECOND_PARENT());
    }
};
