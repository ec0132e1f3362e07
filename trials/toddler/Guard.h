// Checks that a simulated toddler never loses anything it owns.
#pragma once

#include <array>
#include <deque>
#include <optional>

#include "game/core/save/PetTypes.h"

namespace Toddler {

struct Inventory {
    int coins = 0;  // including coins that are still flying to the purse
    std::array<AnimalLifeTypes, UNICORN_TYPE_COUNT> pets{};
    int toys = 0;  // in the room, without those still in boxes

    static Inventory Now();
    // Throws if this inventory lacks anything that `owed` contains. `when` is part of the error message.
    void MustHold(const Inventory& owed, const char* when) const;
};

// Checks that no pet or toy disappears, and that coins disappear only when the log reports that they were spent.
class Guard {
public:
    // `owed`: the pets, toys and coins that the player must still have from the previous run.
    explicit Guard(const std::optional<Inventory>& owed);
    ~Guard();
    Guard(const Guard&) = delete;

    // Called after each frame. Throws if the player has lost a pet, a toy or coins.
    void Look();
    // If the game is killed now, the player must still have at least these pets, toys and coins.
    Inventory Safe() const;

private:
    struct Moment {
        double time;
        Inventory inventory;
    };

    std::deque<Moment> recent;
    int listener;
    int spent = 0;       // coins that the log has reported as spent, but that the player still has
    int petsBought = 0;  // since the last call of `Look`
};

}  // namespace Toddler
