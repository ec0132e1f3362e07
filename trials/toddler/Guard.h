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

    static Inventory Now();
    // Throws if this inventory lacks anything that `owed` contains. `when` is part of the error message.
    void MustHold(const Inventory& owed, const char* when) const;
};

// Checks that no pet disappears, and that coins disappear only when the log reports that they were spent.
class Guard {
public:
    // `owed`: what the player owned at the end of the previous run.
    explicit Guard(const std::optional<Inventory>& owed);
    ~Guard();
    Guard(const Guard&) = delete;

    // Called after each frame. Throws if the player has lost a pet or coins.
    void Look();
    // What the player must still have if the process is killed now. Changes that the game may not have saved yet don't
    // count, except spent coins.
    Inventory Safe() const;

private:
    struct Moment {
        double time;
        Inventory inventory;
    };

    std::deque<Moment> recent;
    int listener;
    int spent = 0, petsBought = 0;  // coins spent and pets bought since the last call of `Look`
};

}  // namespace Toddler
