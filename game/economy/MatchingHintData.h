// The recipes of the matching machine: which two pets produce the egg of which third one. There is one table,
// data/Recipes.json; a field `std::shared_ptr<MatchingHintData>` refers to it as "Recipes".
#pragma once

#include "engine/scene/Assets.h"
#include "game/economy/UnicornSpawnData.h"

struct MatchingData {
    std::shared_ptr<UnicornSpawnData> unicorn1, unicorn2, result;
    RECORD(unicorn1, unicorn2, result)
};

struct MatchingHintData : DataFile<MatchingHintData> {
    std::vector<MatchingData> hintData;  // every search returns the first match
    RECORD(hintData)

    // The child of these two pets, in either order; null if there is no recipe.
    const UnicornSpawnData* TryMatch(UnicornTypes unicorn1, UnicornTypes unicorn2) const {
        for (const MatchingData& recipe : hintData)
            if (std::minmax(unicorn1, unicorn2) ==
                std::minmax(recipe.unicorn1->unicornType, recipe.unicorn2->unicornType))
                return recipe.result.get();
        return nullptr;
    }

    // The parents; empty if there is no recipe for this pet.
    std::optional<std::pair<UnicornTypes, UnicornTypes>> GetMatchingTypes(UnicornTypes result) const {
        for (const MatchingData& recipe : hintData)
            if (recipe.result->unicornType == result)
                return std::pair(recipe.unicorn1->unicornType, recipe.unicorn2->unicornType);
        return {};
    }
};
