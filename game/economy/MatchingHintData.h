// The recipes of the matching machine. Each names two pets, and the pet whose egg they produce. All recipes are in
// data/Recipes.json; a field `std::shared_ptr<MatchingHintData>` refers to them as "Recipes".
#pragma once

#include "engine/scene/Assets.h"
#include "game/economy/UnicornSpawnData.h"

struct MatchingData {
    std::shared_ptr<UnicornSpawnData> unicorn1, unicorn2, result;
    RECORD(unicorn1, unicorn2, result)
};

struct MatchingHintData : DataFile<MatchingHintData> {
    std::vector<MatchingData> hintData;  // if several recipes match, the first one is used
    RECORD(hintData)

    // Returns the pet whose egg these two pets produce, in either order; null if there is no recipe for them.
    const UnicornSpawnData* TryMatch(UnicornTypes unicorn1, UnicornTypes unicorn2) const {
        for (const MatchingData& recipe : hintData)
            if (std::minmax(unicorn1, unicorn2) ==
                std::minmax(recipe.unicorn1->unicornType, recipe.unicorn2->unicornType))
                return recipe.result.get();
        return nullptr;
    }

    // Returns the two pets that produce the egg of `result`; empty if there is no recipe for it.
    std::optional<std::pair<UnicornTypes, UnicornTypes>> GetMatchingTypes(UnicornTypes result) const {
        for (const MatchingData& recipe : hintData)
            if (recipe.result->unicornType == result)
                return std::pair(recipe.unicorn1->unicornType, recipe.unicorn2->unicornType);
        return {};
    }
};
