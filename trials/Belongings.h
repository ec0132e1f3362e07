// What the player has, as the running game has saved it. It can be asked in every scene.
#pragma once

#include <string>

struct Belongings {
    int pets = 0;  // eggs and newborns too
    int grownPets = 0;
    int toys = 0;   // out of their boxes
    int coins = 0;  // in the purse
    int tunes = 0;

    static Belongings Now();
    // "12 pets (11 grown), 5 toys, 40 coins, 0 tunes"
    std::string InWords() const;
    bool operator==(const Belongings&) const = default;
};
