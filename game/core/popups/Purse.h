// Lets popups give and take the player's coins. Implemented in game/economy/CoinsBar.cpp.
#pragma once

#include <string_view>

struct Purse {
    static void Earn(int coins);
    // Returns false and takes nothing if the player has too few coins. `reason` says in the log what the coins were
    // spent on.
    static bool TrySpend(int price, std::string_view reason);
};
