/*
 * Draws a pet's entry in the shop list and hands the pet over once. `owned` is shared by `Buy` and
 * `Claim`, so whichever comes first blocks the other.
 */
#include "game/economy/shop/ShopItemData.h"

#include "game/economy/shop/UnicornShopTabBase.h"
#include "game/pets/AnimalController.h"

void ShopItemData::InitShopButton() const {
    auto* picture = uiGO->Children().front()->Children().front()->Get<Image>();
    picture->SetPicture(spawnData->Egg());
    if (!canPurchase) picture->SetColor(WHITE.WithAlpha(0.5f));

    // A pet that already exists in the game isn't offered, even if `owned` is false.
    const bool isOffered = canPurchase && !owned && !AnimalController::AnimalExists(spawnData->unicornType);
    PriceButton()->SetShown(isOffered);
    if (isOffered) {
        UnicornShopButton::PulseIfAffordable(*PriceButton()->Get<LerpScale>(), ShownPrice());
        PriceButton()->Children().back()->Get<Label>()->SetText(std::to_string(ShownPrice()));
    }

    // The image's object name decides which pet is checked here. A name that matches no type
    // counts as `None`.
    const UnicornTypes pictured = ValueOf<UnicornTypes>(picture->Object()->Name()).value_or(UnicornTypes::None);
    if (AnimalController::AnimalExists(pictured)) picture->SetColor(WHITE);
    if (!AnimalController::FindAnimalByType(pictured)) return;
    picture->SetPicture(spawnData->GrownUp());
    picture->Get<Rectangle>()->SetSize(Vector2(250));
}

void ShopItemData::Buy() {
    // Sets the flag and tests its old value in one step, so a repeated call does nothing.
    if (std::exchange(owned, true)) return;
    UnicornShopTabBase::HandOverEgg(spawnData->unicornType);
    PriceButton()->Hide();
}

void ShopItemData::Claim() {
    if (!std::exchange(owned, true)) AnimalController::SpawnAnimal(spawnData->unicornType, false);
}
