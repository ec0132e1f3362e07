// What the player owns according to the running game's saved data. Available in every scene.
#pragma once

#include <string>

struct Belongings {
    int pets = 0;  // including eggs and newborns
    int grownPets = 0;
    int toys = 0;   // in the room, without those still in boxes
    int coins = 0;  // in the purse
    int tunes = 0;

    static Belongings Now();
    // For example "12 pets (11 grown), 5 toys, 40 coins, 0 tunes".
    std::string InWords() const;
    bool operator==(const Belongings&) const = default;
};
