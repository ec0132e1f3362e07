#include "game/minigames/ToyGift.h"

#include "game/core/save/PlayerDataManager.h"
#include "game/world/World.h"

bool ToyGift::IsPlaceLeft() {
    return World::TOY_GIFT_INDEX.Get() < TOY_PLACES;
}

void ToyGift::Give() {
    const int toyPlace = World::TOY_GIFT_INDEX.GetWithin(0, 255);
    GiftList gifts = GiftList::Load();
    gifts.list.push_back({.type = GiftboxType::ItemLevel, .giftIndex = toyPlace});
    gifts.Save();
    World::TOY_GIFT_INDEX.Set(toyPlace + 1);
    PlayerDataManager::SetMinigameLevel(std::max(0, PlayerDataManager::MinigameLevel()) + 1);
}
