/*
 * Gathers the player's possessions from several sources of saved data into one plain value, which
 * can then be compared with a later one or put into words.
 */
#include "trials/Belongings.h"

#include "game/core/save/PlayerDataManager.h"
#include "game/economy/CoinsBar.h"
#include "game/minigames/ToyGift.h"
#include "sdk/core/save/SavedData.h"

Belongings Belongings::Now() {
    Belongings has{.grownPets = PlayerDataManager::GetAnimalsCount(AnimalLifeTypes::Adult),
                   .coins = CoinsBar::GetCoinsCount(),
                   .tunes = PlayerDataManager::GetTunesCount()};
    for (int type = 0; type < UNICORN_TYPE_COUNT; type++)
        has.pets += PlayerDataManager::AnimalExists(UnicornTypes(type));
    // A place counts only if its stored number is exactly 1; the comparison then adds 1, otherwise
    // 0.
    for (int place = 0; place < ToyGift::PlaceCount(); place++)
        has.toys += SavedData::GetInt("SortedItemUnlocked" + std::to_string(place)) == 1;
    return has;
}

std::string Belongings::InWords() const {
    return std::to_string(pets) + " pets (" + std::to_string(grownPets) + " grown), " + std::to_string(toys) +
           " toys, " + std::to_string(coins) + " coins, " + std::to_string(tunes) + " tunes";
}
