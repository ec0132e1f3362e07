// The recipes of the matching machine: which two pets produce the egg of which new pet. They are in data/Recipes.json.
#pragma once

#include "engine/scene/Assets.h"
#include "game/economy/UnicornSpawnData.h"

struct MatchingData {
    std::shared_ptr<UnicornSpawnData> unicorn1, unicorn2, result;
    RECORD(unicorn1, unicorn2, result)
};

struct MatchingHintData : DataFile<MatchingHintData> {
    std::vector<MatchingData> hintData;  // one entry for each pair of pets that produces an egg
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
