/*
 * Fills the pets' tab and decides what a tap on a pet does. Outside the tutorial, a tap first
 * tries to call the pet to the player, then to buy it, and if the pet still doesn't exist, it
 * shows how to get it. In the tutorial, a callback replaces all of this and only one entry is
 * meant to be tapped. `shopAnimals` holds one entry for each type of pet, and the other methods
 * look pets up there. Hints make entries pulse and scroll the list to the first of them.
 */
#include "game/economy/shop/UnicornShopTabBase.h"

#include "engine/draw/Camera.h"
#include "engine/system/Log.h"
#include "engine/ui/Canvas.h"
#include "game/core/MainConfig.h"
#include "game/core/motion/ParticlesPlayer.h"
#include "game/core/popups/PopupController.h"
#include "game/core/save/PetNumbers.h"
#include "game/core/services/AnalyticsTracker.h"
#include "game/core/sound/SoundController.h"
#include "game/economy/CoinsBar.h"
#include "game/pets/AnimalController.h"
#include "game/pets/BaseAnimalBehaviour.h"
#include "game/world/CameraMovement.h"
#include "game/world/arcade/BackstageRoomController.h"

static bool IsGrownUp(UnicornTypes type) {
    return PlayerDataManager::GetAnimalLifeType(type) == AnimalLifeTypes::Adult;
}

// Returns whether a pet can be called into this scene. The dance battle has a shop, too, but pets can't come there.
static bool PetsLiveHere() {
    return Scene::Find<AnimalController>();
}

// --- The entries

void UnicornShopTabBase::Initialize() {
    // The stored position also serves as the sign that the entries exist. It is taken before any
    // scrolling, so `OnEnable` can return the list to its start.
    if (initContentPos) return;
    initContentPos = scrollRect->content->AnchoredPosition();
    InitTab();
}

void UnicornShopTabBase::AddEntries(const std::vector<std::shared_ptr<UnicornSpawnData>>& pets, SceneObject* grid) {
    for (const auto& pet : pets) {
        const std::string name(pet->Name());
        // Each type gets one entry. If two groups list the same pet, the first one keeps it and
        // the second is only logged.
        if (Find(pet->unicornType)) {
            Log::Error(name + " has already been defined in another unicorn tier!");
            continue;
        }
        UnicornShopButton* entry = Copy(entryTemplate, grid);
        entry->Object()->SetName("UnicornShopButton_" + name);
        entry->InitUnicornData(pet, GetKeyType(*pet));
        entry->OnClick.Add(this, &UnicornShopTabBase::ClickUnicorn);
        shopAnimals.push_back(entry);
    }
}

std::vector<UnicornTypes> UnicornShopTabBase::PortalKeys() const {
    return {portalData->unlockAfterAnimal1->unicornType, portalData->unlockAfterAnimal2->unicornType};
}

KeyType UnicornShopTabBase::GetKeyType(const UnicornSpawnData& pet) const {
    // A pet can have several roles, but its entry shows one key: the portal comes first, then hair
    // colouring. From the pet's own data, only the arcade room's key is used.
    if (std::ranges::count(PortalKeys(), pet.unicornType) > 0) return KeyType::Portal;
    if (pet.unicornType == HAIR_COLORING_UNICORN) return KeyType::HairColoring;
    return pet.keyType == KeyType::ArcadeRoom ? KeyType::ArcadeRoom : KeyType::None;
}

UnicornShopButton* UnicornShopTabBase::Find(UnicornTypes type) const {
    for (const auto& entry : shopAnimals)
        if (entry->Type() == type) return entry;
    return nullptr;
}

UnicornShopButton* UnicornShopTabBase::FindOrLogError(UnicornTypes type) const {
    UnicornShopButton* entry = Find(type);
    if (!entry) Log::Error(std::string(NameOf(type)) + " not defined in shop animals dictionary!");
    return entry;
}

void UnicornShopTabBase::RefreshTab() {
    for (const auto& entry : shopAnimals) entry->RefreshUnicornData();
    // The pet that the tutorial asks for must always be available, even if it is asleep. Otherwise the player would be
    // stuck.
    if (isTutorialMode) AllowOnlyTutorialUnicorn();
}

void UnicornShopTabBase::OnEnable() {
    BaseAnimalBehaviour::OnUpdateTeleportStatus->Add(this, [this](UnicornTypes type) {
        if (UnicornShopButton* entry = Find(type)) entry->UpdateTeleportStatus();
    });
    // Only pets that are awake can be teleported. Some may have fallen asleep while another tab was open.
    for (const auto& entry : shopAnimals) entry->UpdateTeleportStatus();
    // A scroll that is still running would move the list away from the position that is restored
    // next.
    Tween::Cancel(scrollTweenId);
    if (initContentPos) scrollRect->content->SetAnchoredPosition(*initContentPos);
}

void UnicornShopTabBase::OnDisable() {
    BaseAnimalBehaviour::OnUpdateTeleportStatus->Remove(this);
}

std::shared_ptr<Artwork> UnicornShopTabBase::TryGetAvailableEggToBuy() const {
    // Recommend no egg during the arcade room's tutorial, which tells the player what to buy.
    if (Surroundings::Type() == RoomType::Arcade && !BackstageRoomController::IsRoomVisited()) return nullptr;
    // Picks the first pet in the order of the entries that is offered and affordable, not the
    // cheapest one.
    for (const auto& entry : shopAnimals)
        if (entry->IsOffered() && CoinsBar::CanBuy(entry->UnicornData().price)) return entry->UnicornData().Egg();
    return nullptr;
}

// --- Taps

void UnicornShopTabBase::ClickUnicorn(UnicornTypes type) {
    const UnicornShopButton* entry = Find(type);
    if (!entry) return;
    if (isTutorialMode) {
        // The callback may replace `onTutorialUnicornClick`, so call a copy of it.
        if (const auto callback = onTutorialUnicornClick; callback && type == tutorialUnicorn) callback();
        return;
    }
    if (TryTeleporting(type)) return;
    TryBuy(entry->UnicornData());
    // `TryBuy` doesn't report its result, so the hint depends on whether the pet exists now.
    if (!AnimalController::AnimalExists(type)) ShowPurchaseHint(type);
}

void UnicornShopTabBase::CloseShop() {
    if (auto* shop = GetInParents<PopupController>()) shop->Close();
}

bool UnicornShopTabBase::TryTeleporting(UnicornTypes type) {
    BaseAnimalBehaviour* pet = AnimalController::FindAnimalByType(type);
    // A pet in this scene can come unless it sleeps. One that isn't here has no object to ask, so
    // its saved stage decides: it must be grown up.
    if (!PetsLiveHere() || (pet ? pet->IsSleeping() : !IsGrownUp(type))) return false;
    CloseShop();
    // Put the pet in the centre of the screen, in front of all other pets.
    const Vector3 position(Camera::Main()->Object()->Position().x, 0.5f, -3);
    // A pet without an object in this scene is brought here by the controller, so the steps below,
    // which release and drop an existing pet, don't apply.
    if (!pet) {
        AnimalController::TeleportAnimal(type, Surroundings::Type(), position);
        return true;
    }
    pet->Free();
    // A jump that is still in progress must end before the pet starts to fall from its new place.
    if (pet->State() == AnimalState::Jumping) pet->CancelJump();
    pet->FallFrom(position);
    pet->SetState(AnimalState::Walking);
    pet->SetKinematic(false);
    ParticlesPlayer::PlayParticlesSimple(animalAppearParticles, {position.x, 1, -1});
    return true;
}

void UnicornShopTabBase::TryBuy(const UnicornSpawnData& pet) {
    if (PlayerDataManager::AnimalExists(pet.unicornType) || !PetsLiveHere()) return;
    const bool isGivenAway = MainConfig::ANIMAL_SPAWN_CHEAT;
    if (!pet.canPurchase && !isGivenAway) return;
    // This check comes last because `TrySpend` takes the coins, and a purchase that is refused for
    // another reason must cost nothing. With the cheat on, coins are still taken if there are
    // enough, but a lack of them doesn't stop the purchase.
    if (!CoinsBar::TrySpend(pet.price, "UnicornShop") && !isGivenAway) return;
    SavedKey<bool>{"Shop*"}[pet.Name()].Set(true);
    HandOverEgg(pet.unicornType);
    CloseShop();
}

void UnicornShopTabBase::HandOverEgg(UnicornTypes type) {
    AnalyticsTracker::TrackEventFirstTime("PetPurchased", "Pet Purchased", std::to_string(PetNumbers::Next()));
    AnimalController::SpawnAnimal(type, false);
}

// --- Hints on how to get a pet

void UnicornShopTabBase::ShowPurchaseHint(UnicornTypes type) {
    SoundController::PlaySound(Sounds::ButtonClick);
    // The portal's egg needs its two keys, and other pets may need two grown parents. For a pet
    // with neither, the tap only makes a sound. Parents are highlighted even if the player already
    // has them, unlike the keys.
    if (type == portalData->spawnEgg)
        ShowPortalEgg();
    else if (const auto parents = hintData->GetMatchingTypes(type))
        ShowNecessaryEggs({parents->first, parents->second}, AnimalLifeTypes::Adult, true, true);
}

void UnicornShopTabBase::ShowPortalEgg() {
    const std::vector<UnicornTypes> keys = PortalKeys();
    // While a key is missing, only the missing ones pulse. Once both are grown up, the shop closes
    // and the camera moves to the egg at the portal instead.
    if (!std::ranges::all_of(keys, IsGrownUp)) return ShowNecessaryEggs(keys, AnimalLifeTypes::Adult, false, true);
    const auto* portal = Scene::Find<IPortalEggPlace>();
    if (!portal) return;
    CloseShop();
    CameraMovement::SetPosition(portal->PortalEggX(), true);
}

void UnicornShopTabBase::ShowNecessaryEggs(const std::vector<UnicornTypes>& types, AnimalLifeTypes lifeType,
                                           bool alwaysNotify, bool scroll) {
    UnicornShopButton* first = nullptr;
    for (const UnicornTypes type : types) {
        if (!alwaysNotify && AnimalController::AnimalExists(type, lifeType)) continue;
        UnicornShopButton* entry = FindOrLogError(type);
        if (!entry) continue;
        entry->PlayPulsateAnimation();
        // The list can scroll to only one entry, so the first one that pulses is chosen. Skipped
        // and unknown pets don't count, and if none is left, the list stays where it is.
        if (!first) first = entry;
    }
    if (!first) return;
    // Two requests at once would compete for the position of the list.
    scrollRequest.Stop();
    scrollRequest = Start(ScrollingTo(first, scroll));
}

Sequence UnicornShopTabBase::ScrollingTo(Ref<UnicornShopButton> entry, bool scroll) {
    // A list that has just been opened needs two frames to compute its layout.
    co_await NextFrame();
    co_await NextFrame();
    Rectangle& content = *scrollRect->content;
    const float canvasHeight = GetInParents<Canvas>()->Height();
    const float depth = std::abs(content.Object()->ToLocal(entry->Object()->Position()).y);
    // The list may scroll until its end reaches the end of the visible part. If everything fits,
    // this is 0, which also keeps the lower limit of `std::clamp` from exceeding the upper one.
    const float farthest = std::max(0.f, content.Height() - (canvasHeight - contentOffsetY));
    // Puts the entry at half the canvas height if the limits allow it. With a canvas of 1000, a
    // content of 2000, a `contentOffsetY` of 200 and a `buttonOffsetY` of 0, `farthest` is 1200. A
    // depth of 900 then gives 400, a depth of 300 gives 0 instead of -200, and a depth of 1900
    // gives 1200 instead of 1400.
    const float target = std::clamp(depth + buttonOffsetY - canvasHeight / 2, 0.f, farthest);
    Tween::Cancel(scrollTweenId);
    scrollTweenId = ScrollList(*scrollRect, target, scroll ? 0.3f : 0, Ease::InSine);
}

// --- The tutorial

void UnicornShopTabBase::SetTutorialMode(bool enabled) {
    isTutorialMode = enabled;
    scrollRect->SetOn(!enabled);
    if (scrollRect->verticalBar) scrollRect->verticalBar->SetOn(!enabled);
    // Switching the mode on blocks no entries yet. `SetTutorialUnicorn` or the next `RefreshTab`
    // does that.
    if (enabled) return;
    for (const auto& entry : shopAnimals) entry->SetInteractable(true);
}

// `onClick` may be empty; a tap on the pet then does nothing, because `ClickUnicorn` still skips
// teleporting and buying.
void UnicornShopTabBase::SetTutorialUnicorn(UnicornTypes type, std::function<void()> onClick) {
    tutorialUnicorn = type;
    onTutorialUnicornClick = std::move(onClick);
    AllowOnlyTutorialUnicorn();
}

void UnicornShopTabBase::AllowOnlyTutorialUnicorn() {
    for (const auto& entry : shopAnimals) entry->SetInteractable(entry->Type() == tutorialUnicorn);
}

// Returns the object of the icon, not of the whole entry, or null after logging an error if the
// shop has no such pet.
SceneObject* UnicornShopTabBase::GetZumbleTransform(UnicornTypes type) const {
    const UnicornShopButton* entry = FindOrLogError(type);
    return entry ? entry->icon->Object() : nullptr;
}

std::shared_ptr<Artwork> UnicornShopTabBase::GetThumbnail(UnicornTypes type) const {
    const UnicornShopButton* entry = FindOrLogError(type);
    // This is the picture of the grown pet, even if the entry itself still shows an egg.
    return entry ? entry->UnicornData().GrownUp() : nullptr;
}
