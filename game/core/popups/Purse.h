// Lets popups give and take the player's coins. Implemented in game/economy/CoinsBar.cpp.
#pragma once

#include <string_view>

struct Purse {
    static void Earn(int coins);
    // Returns false and takes nothing if there are too few coins. The reason is reported to the statistics.
    static bool TrySpend(int price, std::string_view reason);
};
