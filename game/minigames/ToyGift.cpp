#include "game/minigames/ToyGift.h"

#include "engine/scene/Template.h"
#include "game/core/save/PlayerDataManager.h"
#include "game/world/ItemsDisplay.h"
#include "game/world/World.h"

// Returns the number of toys that the player has won, or 0 if the saved number is damaged. That is harmless, since gift
// boxes skip places that already have a toy.
static int ToysWon() {
    constexpr int BEYOND_ALL_PLACES = 100;
    const int count = World::TOY_GIFT_INDEX();
    return count >= 0 && count < BEYOND_ALL_PLACES ? count : 0;
}

int ToyGift::PlaceCount() {
    return int(Template::Find<ItemsDisplayBase>("Room/ToyPlaces")->items.size());
}

bool ToyGift::IsPlaceLeft() {
    return ToysWon() < PlaceCount();
}

void ToyGift::Give() {
    const int toyPlace = ToysWon();
    GiftList gifts = GiftList::Load();
    gifts.list.push_back({.type = GiftboxType::ItemLevel, .giftIndex = toyPlace});
    gifts.Save();
    World::TOY_GIFT_INDEX.Set(toyPlace + 1);
    PlayerDataManager::MinigameLevel.Set(PlayerDataManager::MinigameLevel() + 1);
}
