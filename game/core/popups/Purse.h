// What a popup may do with the player's coins. The wallet answers (game/economy/CoinsBar.cpp).
#pragma once

#include <string_view>

struct Purse {
    static void Earn(int coins);
    // False, and nothing is taken, if there are too few. The reason is for the statistics.
    static bool TrySpend(int price, std::string_view reason);
};
