// What a child owns, and the guard who sees to it that none of it is lost.
#pragma once

#include <array>
#include <deque>
#include <optional>

#include "game/core/save/PetTypes.h"

namespace Toddler {

struct Inventory {
    int coins = 0;  // with those that are still on their way to the purse
    std::array<AnimalLifeTypes, UNICORN_TYPE_COUNT> pets{};

    static Inventory Now();
    // Throws what this lacks of the other.
    void MustHold(const Inventory& owed, const char* when) const;
};

// Pets only ever grow, and coins go only where the log says that they were spent, and on what.
class Guard {
public:
    // `owed`: what the last sitting has left.
    explicit Guard(const std::optional<Inventory>& owed);
    ~Guard();
    Guard(const Guard&) = delete;

    // After each frame; throws what is missing.
    void Look();
    // What must outlive a kill: the least of each that there has been since the game must have saved last.
    Inventory Safe() const;

private:
    struct Moment {
        double time;
        Inventory inventory;
    };

    std::deque<Moment> recent;
    int listener;
    int spent = 0, petsBought = 0;  // since the last look
};

}  // namespace Toddler
