/*
 * Tests a level's content and returns the first problem found. The buttons are checked first,
 * because their ids are then used to check the sequences of both phases.
 */
#include "game/dance/battle/levels/LevelSettings.h"

#include <set>

#include "game/pets/AnimalData.h"

namespace DancingMinigameV2 {

std::string LevelSettings::Fault() const {
    std::set<int> buttons;
    // Compares ids rather than files, since a button is found by its id: ids 1, 2, 1 fail at the
    // third move.
    for (const MoveRef& move : MoveUsedInLevel)
        if (!move || !buttons.insert(move->id).second) return "\"MoveUsedInLevel\" must contain different moves";
    if (buttons.empty()) return "it has no moves";

    const auto hasButton = [&](const MoveRef& move) { return move && buttons.contains(move->id); };
    for (const auto* phase : {&FreestyleSequences, &EpicMomentSequences}) {
        if (phase->empty()) return "a phase has no sequences";
        // Needed separately, because the check below would accept an empty sequence.
        if (std::ranges::any_of(*phase, &Moves::empty)) return "a sequence has no moves";
        for (const Moves& sequence : *phase)
            if (!std::ranges::all_of(sequence, hasButton))
                return "a sequence has a move that is missing in \"MoveUsedInLevel\"";
    }
    for (const UnicornTypes dancer : {PlayerSkinType, OpponentSkinType})
        if (AnimalData::GetUnicornCategoryFromUnicornType(dancer) != UnicornCategory::Small)
            return "only small pets can dance";
    return {};
}

}  // namespace DancingMinigameV2
