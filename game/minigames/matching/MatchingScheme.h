// Recipes (which two pets create which new one) that are stored in a scene, and a list item that displays a recipe. The
// matching machine uses data/Recipes.json instead.
#pragma once

#include <array>

#include "engine/draw/Artwork.h"
#include "engine/skeleton/Figure.h"
#include "game/core/flow/Singleton.h"
#include "game/core/save/PetTypes.h"

struct AnimalCombination {
    std::string name;
    UnicornTypes resultType = UnicornTypes::None, type1 = UnicornTypes::None, type2 = UnicornTypes::None;
    RECORD(name, resultType, type1, type2)
};

class MatchingScheme : public PrivateSingleton<MatchingScheme> {
public:
    std::vector<AnimalCombination> combinations;  // if several match, the first one is used
    AUTHORED(PrivateSingleton, combinations)

    using PrivateSingleton::Instance;
    // The order of the parents doesn't matter. Returns `None` if they don't match.
    UnicornTypes TryMatch(UnicornTypes type1, UnicornTypes type2) const;
    std::optional<std::pair<UnicornTypes, UnicornTypes>> GetMatchingTypes(UnicornTypes result) const;
    // Returns the names of the parents; both are empty if there is no recipe for `result`.
    std::array<std::string, 2> ExtractAnimalsFromResult(std::string_view result) const;
};

struct HintData {
    std::shared_ptr<Artwork> animal1Visual, animal2Visual, animal1EggVisual, animal2EggVisual, resultVisual;
    UnicornTypes type1 = UnicornTypes::None, type2 = UnicornTypes::None, result = UnicornTypes::None;
    RECORD(animal1Visual, animal2Visual, animal1EggVisual, animal2EggVisual, resultVisual, type1, type2, result)
};

class DisplayMatchingSchemeListItem : public Component {
public:
    Needed<Figure> figure1, figure2, resultFigure;  // each needs the skeleton of its pet's category
    UnicornTypes type1 = UnicornTypes::None, type2 = UnicornTypes::None, result = UnicornTypes::None;
    AUTHORED(Component, figure1, figure2, resultFigure, type1, type2, result)

    // Pets that aren't in this room as adults are shown semi-transparent.
    void Init();
};
