// Recipes that a scene file can define: which two pets create which new one. No scene of the game uses them; the
// matching machine reads data/Recipes.json.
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
    std::vector<AnimalCombination> combinations;  // if two entries have the same parents, the first one counts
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
    Needed<Figure> figure1, figure2, resultFigure;  // their skeletons must fit `type1`, `type2` and `result`
    UnicornTypes type1 = UnicornTypes::None, type2 = UnicornTypes::None, result = UnicornTypes::None;
    AUTHORED(Component, figure1, figure2, resultFigure, type1, type2, result)

    // Shows the two parents and their child. Types without an adult pet in this room are semi-transparent.
    void Init();
};
