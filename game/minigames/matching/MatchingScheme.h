// Recipes that a scene carries by itself, and a row that shows one in a list. The machine has no use for them: it reads
// data/Recipes.json.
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
    std::vector<AnimalCombination> combinations;  // every search takes the first that fits
    AUTHORED(PrivateSingleton, combinations)

    using PrivateSingleton::Instance;
    // In either order; `None` if they make nobody.
    UnicornTypes TryMatch(UnicornTypes type1, UnicornTypes type2) const;
    std::optional<std::pair<UnicornTypes, UnicornTypes>> GetMatchingTypes(UnicornTypes result) const;
    // The same by names; both are empty if it is not bred.
    std::array<std::string, 2> ExtractAnimalsFromResult(std::string_view result) const;
};

struct HintData {
    std::shared_ptr<Artwork> animal1Visual, animal2Visual, animal1EggVisual, animal2EggVisual, resultVisual;
    UnicornTypes type1 = UnicornTypes::None, type2 = UnicornTypes::None, result = UnicornTypes::None;
    RECORD(animal1Visual, animal2Visual, animal1EggVisual, animal2EggVisual, resultVisual, type1, type2, result)
};

class DisplayMatchingSchemeListItem : public Component {
public:
    Needed<Figure> figure1, figure2, resultFigure;  // each with the skeleton of its pet's kind
    UnicornTypes type1 = UnicornTypes::None, type2 = UnicornTypes::None, result = UnicornTypes::None;
    AUTHORED(Component, figure1, figure2, resultFigure, type1, type2, result)

    // Who is not grown and in this room is pale.
    void Init();
};
