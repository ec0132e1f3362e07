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
    // Throws if anything of `owed` is missing here.
    void MustHold(const Inventory& owed, const char* when) const;
};

// The number of pets may only grow, and coins may only be spent as the log reports.
class Guard {
public:
    // `owed`: what the player owned at the end of the previous run.
    explicit Guard(const std::optional<Inventory>& owed);
    ~Guard();
    Guard(const Guard&) = delete;

    // Called after each frame. Throws if something is missing.
    void Look();
    // What must still be there after a kill: the smallest amounts since the last time by which the game must have
    // saved.
    Inventory Safe() const;

private:
    struct Moment {
        double time;
        Inventory inventory;
    };

    std::deque<Moment> recent;
    int listener;
    int spent = 0, petsBought = 0;  // since the last call of `Look`
};

}  // namespace Toddler
