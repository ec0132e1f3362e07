#include "game/economy/CoinsBar.h"

#include "engine/system/PerRun.h"
#include "sdk/core/SavedData.h"

static PerRun<Event<int>> coinsCountChanged;

Event<int>& CoinsBar::OnCoinsCountChanged() {
    return coinsCountChanged;
}

static void SetCoinsCount(int count) {
    (*coinsCountChanged)(count);
    SavedData::SetInt("Coins", count);
}

int CoinsBar::GetCoinsCount() {
    return SavedData::GetInt("Coins");
}

bool CoinsBar::TrySpend(int price, std::string_view) {
    if (!CanBuy(price)) return false;
    SetCoinsCount(GetCoinsCount() - price);
    return true;
}

void CoinsBar::AddCoins(int amount) {
    SetCoinsCount(GetCoinsCount() + amount);
    SavedData::Save();
}
