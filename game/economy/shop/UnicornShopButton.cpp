/*
 * Fills a pet's entry and keeps its picture, price, key mark and sleeping effect in step with the
 * pet's state. `InitUnicornData` must come first, since the other steps read the data that it
 * stores. `RefreshUnicornData` updates the whole entry and ends with `UpdateTeleportStatus`, which
 * can also run alone when only the pet's availability has changed. `iconColor` remembers the
 * icon's normal colour, so that a pulse can be cut short and the colour restored.
 */
#include "game/economy/shop/UnicornShopButton.h"

#include "game/economy/CoinsBar.h"
#include "game/pets/AnimalController.h"
#include "game/pets/BaseAnimalBehaviour.h"

static constexpr float PALE_ICON = 0.5f;

// --- KeyMarker

void KeyMarker::SetKeyType(KeyType key) {
    keyImage->SetPicture(key == KeyType::Portal         ? portalKey
                         : key == KeyType::HairColoring ? hairColoringKey
                         : key == KeyType::ArcadeRoom   ? arcadeRoomKey
                                                        : nullptr);
}

void KeyMarker::OnEnable() {
    Tween::Scale(Object(), 1.1f, 3, {.rounds = -1, .thereAndBack = true});
}

void KeyMarker::OnDisable() {
    Tween::Cancel(Object());
    // The tween may stop at any size up to 1.1, and the next one should start from the normal
    // size.
    Object()->SetLocalScale(1);
}

// --- What the entry shows

void UnicornShopButton::InitUnicornData(std::shared_ptr<UnicornSpawnData> animalData, KeyType key) {
    unicornData = std::move(animalData);
    keyType = key;
    keyMarker->SetKeyType(key);
    priceLabel->SetText(std::to_string(unicornData->price));
    nameTag->InitTag(Type());
    ShowPet();  // renders the pet's image now, so that it is ready when the shop opens
    button->OnClick.Add(this, &UnicornShopButton::InvokeOnClick);
    // A tap on the price only reports the pet, while a tap on the entry itself may also show the
    // hint bubble.
    priceButton->OnClick.Add(this, [this] { OnClick(Type()); });
}

bool UnicornShopButton::IsGrown() const {
    return PlayerDataManager::GetAnimalLifeType(Type()) == AnimalLifeTypes::Adult;
}

bool UnicornShopButton::IsOffered() const {
    return unicornData->canPurchase && !PlayerDataManager::AnimalExists(Type());
}

void UnicornShopButton::RefreshUnicornData() {
    TryHideHintBubble();
    const bool isOwned = PlayerDataManager::AnimalExists(Type());
    // A surprise stays out of the list until the player owns it.
    const bool isSurprise =
        Type() == UnicornTypes::PegasieBee || unicornData->unlockType == UnicornUnlockType::ArcadeRoom;
    Object()->SetShown(isOwned || !isSurprise);
    ShowPet();
    keyMarker->Object()->SetShown(keyType != KeyType::None && !IsGrown());
    // `interactable` still has its value from before this refresh, since `UpdateTeleportStatus`
    // runs last. An entry that the tutorial has blocked thus hides its price.
    priceButton->Object()->SetShown(IsOffered() && button->interactable);
    // An offered pet keeps its icon's colour here. Of the others, owned pets get full opacity, and
    // pets that can't be bought get 0.5.
    if (IsOffered())
        PulseIfAffordable(*priceLerpScale, unicornData->price);
    else
        SetIconAlpha(isOwned ? 1 : PALE_ICON);
    UpdateTeleportStatus();
}

void UnicornShopButton::PulseIfAffordable(LerpScale& priceTag, int price) {
    if (CoinsBar::CanBuy(price)) return priceTag.StartCustomLerp(LerpState::Lerp, 2.8f, 0, 0.2f);
    // The pulse can end at any size, so the label is set back to its normal scale.
    priceTag.EndLerp();
    priceTag.Object()->SetLocalScale(1);
}

void UnicornShopButton::ShowPet() {
    if (!IsGrown()) return icon->SetPicture(unicornData->Egg());
    // Show small pets in a smaller image, so that the heads of all pets are about equally large.
    const bool isSmall = AnimalData::GetUnicornCategoryFromUnicornType(Type()) == UnicornCategory::Small;
    icon->SetPicture(unicornData->GrownUp());
    // If the pivot is in the centre, both sizes stand on the same line: 15 - 270 / 2 and 30 - 300
    // / 2 are both -120.
    icon->Get<Rectangle>()->SetSize(Vector2(isSmall ? 270 : 300));
    icon->Get<Rectangle>()->SetAnchoredPosition({0, isSmall ? 15 : 30});
}

void UnicornShopButton::SetIconAlpha(float alpha) {
    icon->SetColor(iconColor = WHITE.WithAlpha(alpha));
}

// --- Whether the pet can come

void UnicornShopButton::UpdateTeleportStatus() {
    const bool isAsleep = PlayerDataManager::IsZumbleAsleep(Type());
    const AnimalLifeTypes stage = PlayerDataManager::GetAnimalLifeType(Type());
    const BaseAnimalBehaviour* pet = AnimalController::FindAnimalByType(Type());
    ShowSleep(isAsleep);
    // Being asleep or busy outweighs the stage, so even a grown pet is blocked then. A stage that
    // isn't named here changes nothing, and the entry keeps the state and opacity it had.
    if (isAsleep || (pet && pet->IsTooBusyToCome()))
        SetAvailability(false, PALE_ICON);
    else if (stage == AnimalLifeTypes::Adult)
        SetAvailability(true, 1);
    else if (stage == AnimalLifeTypes::Egg || stage == AnimalLifeTypes::Newborn)
        SetAvailability(false, 1);
}

void UnicornShopButton::SetAvailability(bool isClickable, float alpha) {
    button->interactable = isClickable;
    SetIconAlpha(alpha);
}

void UnicornShopButton::ShowSleep(bool isAsleep) {
    // The effect is copied only when the pet is first seen asleep, and that copy is then reused. A
    // pet that was never asleep has none, so there is nothing to stop.
    if (isAsleep && !currentSleepParticles && sleepParticles)
        currentSleepParticles = Copy(sleepParticles, particlesParent);
    if (!currentSleepParticles) return;
    // Lets the sleeping effect start again when the player returns to this tab of the shop.
    currentSleepParticles->playWhenShown = isAsleep;
    isAsleep ? currentSleepParticles->Play() : currentSleepParticles->Stop();
}

void UnicornShopButton::SetInteractable(bool value) {
    button->interactable = value;
    keyMarker->SetAlpha(value ? 1 : 0.3f);
}

// --- Taps and hints

void UnicornShopButton::InvokeOnClick() {
    OnClick(Type());
    ManageHintBubble();
}

void UnicornShopButton::ManageHintBubble() {
    const bool isWonInGame = unicornData->unlockType != UnicornUnlockType::Default &&
                             unicornData->unlockType != UnicornUnlockType::ArcadeRoom;
    // The order matters, because `TryHideHintBubble` also acts: if the bubble is visible, this tap
    // hides it and ends here. Taps therefore switch the bubble on and off.
    if (!isWonInGame || PlayerDataManager::AnimalExists(Type()) || TryHideHintBubble() || !hintBubble) return;
    if (!currentHintBubble) currentHintBubble = Copy(hintBubble, hintBubblePivot);
    currentHintBubble->hintType = UIHintBubble::HintType::Basketball;
    currentHintBubble->Appear();
}

bool UnicornShopButton::TryHideHintBubble() {
    return currentHintBubble && currentHintBubble->TryDisappear();
}

void UnicornShopButton::ResetColorAndScale() {
    Tween::Cancel(icon->Object());
    icon->SetColor(iconColor);
    icon->Object()->SetLocalScale(1);
}

void UnicornShopButton::PlayPulsateAnimation() {
    constexpr float BEAT = 0.4f;
    // A second pulse would otherwise start from whatever colour and size the first one had
    // reached.
    ResetColorAndScale();
    Tween::Alpha(icon, iconColor.a < PALE_ICON ? 0.8f : 1, BEAT, {.rounds = 3, .thereAndBack = true});
    Tween::Scale(icon->Object(), 1.15f, BEAT, {.ease = Ease::OutQuad, .rounds = 3, .thereAndBack = true});
}
