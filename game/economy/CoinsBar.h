// The player's coins. They can be earned and spent in every scene.
#pragma once

#include <string_view>

#include "engine/scene/Event.h"

class CoinsBar {
public:
    static int GetCoinsCount();
    static bool CanBuy(int price) { return GetCoinsCount() >= price; }
    // False, and nothing is taken, if there are too few. The reason is for the statistics.
    static bool TrySpend(int price, std::string_view reason);
    static void AddCoins(int amount);

    // Hears the new number.
    static Event<int>& OnCoinsCountChanged();
};
