/*
 * Searches a list of recipes in both directions, from two parents to their child and back, and
 * draws one recipe as three figures. Each search walks `combinations` from the front and stops at
 * the first hit, so the order of the entries decides between duplicates.
 */
#include "game/minigames/matching/MatchingScheme.h"

#include "game/pets/AnimalController.h"

UnicornTypes MatchingScheme::TryMatch(UnicornTypes type1, UnicornTypes type2) const {
    // `minmax` sorts both pairs before they are compared, so a recipe for (2, 5) also matches the
    // call (5, 2).
    for (const AnimalCombination& row : combinations)
        if (std::minmax(type1, type2) == std::minmax(row.type1, row.type2)) return row.resultType;
    return UnicornTypes::None;
}

std::optional<std::pair<UnicornTypes, UnicornTypes>> MatchingScheme::GetMatchingTypes(UnicornTypes result) const {
    const auto row = std::ranges::find(combinations, result, &AnimalCombination::resultType);
    if (row == combinations.end()) return {};
    return std::pair(row->type1, row->type2);
}

std::array<std::string, 2> MatchingScheme::ExtractAnimalsFromResult(std::string_view result) const {
    for (const AnimalCombination& row : combinations)
        if (NameOf(row.resultType) == result) return {std::string(NameOf(row.type1)), std::string(NameOf(row.type2))};
    return {};
}

void DisplayMatchingSchemeListItem::Init() {
    const auto show = [](Figure& figure, UnicornTypes type) {
        figure.SetSkin(AnimalData::GetUnicornSkinNameByType(type));
        figure.Pose().ResetSlots();
        figure.SetColor(WHITE.WithAlpha(AnimalController::FindAnimalByType(type) ? 1 : 0.5f));
        figure.Refresh();
    };
    show(*figure1, type1);
    show(*figure2, type2);
    show(*resultFigure, result);
}
