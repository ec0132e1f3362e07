/*
 * Decides who is in the wardrobe and connects the character with the panels, the price tags and
 * the way out. `OnStart` picks a pet or the fairy girl, then passes the character to the panels,
 * and rolls them into view after the fade. Purchases come back as events: a new item plays a
 * sound, and a changed number of coins refreshes all price tags.
 */
#include "game/styling/wardrobe/DressUpController.h"

#include "engine/system/Log.h"
#include "game/core/flow/FadeController.h"
#include "game/core/flow/SceneCarriers.h"
#include "game/core/services/AnalyticsTracker.h"
#include "game/core/sound/SoundController.h"
#include "game/economy/CoinsBar.h"
#include "game/pets/AnimalData.h"
#include "sdk/debug/snapshots/GameSnapshotController.h"

// --- Setting up the scene

void DressUpController::OnCreate() {
    BaseActivityController::OnCreate();
    if (removeSaves) Harbleck::SavedDataManager::GameSnapshotController::ResetSavedDataAtOnce();
}

void DressUpController::OnStart() {
    BaseActivityController::OnStart();
    AnalyticsTracker::TrackSceneVisit("Dress Up");
    // The character must be chosen first, because the panels create their buttons for it.
    // `PrepareRollOut` in turn needs the panel that this call opens.
    InitializeController(ShowCharacter());
    if (dressUpToyController) dressUpToyController->SceneStart();
    categoriesController->PrepareRollOut();
    FadeController::FadeOut([this] { categoriesController->RollOut(); });
}

// The first source that has a pet wins: the simulated pet, the current selection, then the data
// carried over from another scene. An empty result leads to the fairy girl. `useDefaultFairy` only
// skips the simulated pet; the other two sources still count.
std::optional<AnimalSelectionData> DressUpController::TryLoadUnicorn() const {
    if (simulateTarget && !useDefaultFairy)
        return AnimalSelectionData{standartDataToUse, AnimalData::GetUnicornCategoryFromUnicornType(standartDataToUse)};
    if (AnimalSelection::TryGetSelectedAnimal()) return AnimalSelection::TryGetSelectedAnimal();
    const PersistantDataLoad* carrier = PersistantDataLoad::Instance();
    if (carrier && carrier->dressUpData) return *carrier->dressUpData;
    return {};
}

DressUpTargetBase& DressUpController::ShowCharacter() {
    const std::optional<AnimalSelectionData> pet = TryLoadUnicorn();
    // `pet` is read without a check further down, so no entry in `unicorns` may have the category
    // Null. A pet whose category has no entry leaves `currentUnicorn` null, and the fairy girl
    // appears instead.
    ShowCorrectUnicornType(pet ? pet->selectedUnicornCategory : UnicornCategory::Null);
    fairyGirl->Object()->SetShown(!currentUnicorn);
    if (!currentUnicorn) {
        characterType = ActivityCharacterType::FairyGirl;
        if (getMoreBtn) getMoreBtn->Hide();
        fairyGirl->Initialize();
        return *fairyGirl;
    }
    characterType = ActivityCharacterType::Unicorn;
    currentUnicorn->InitSkin(pet->selectedUnicornType);
    currentUnicorn->Initialize();
    if (nameTag) nameTag->InitNameTag(pet->selectedUnicornType);
    return *currentUnicorn;
}

// Goes through the whole list even after a match, so that the pets of other categories get hidden.
// If two entries share the category, the first one stays `currentUnicorn`.
void DressUpController::ShowCorrectUnicornType(UnicornCategory category) {
    for (const auto& [unicornCategory, unicorn] : unicorns) {
        unicorn->Object()->SetShown(unicornCategory == category);
        if (unicornCategory != category) continue;
        if (currentUnicorn)
            Log::Error("Dress up unicorn already found");
        else
            currentUnicorn = unicorn;
    }
}

void DressUpController::InitializeController(DressUpTargetBase& character) {
    // Must come first: `GetCategories` is empty until this call has filled it, and then no panel
    // would be connected below.
    categoriesController->Initialize(character);
    for (DressUpCategoryBase* panel : categoriesController->GetCategories())
        panel->OnNewItemUnlocked.Add(this, &DressUpController::NewItemUnlocked);
    removeAllClothesButton->Initialize(character, categoriesController->GetCategories());
    // Coins that are still flying to the purse can't be spent yet, so update the price tags when they arrive.
    CoinsBar::OnCoinsCountChanged->Add(this, [](int) { UpdateCoinsLocks(); });
}

// --- Buying

std::vector<ClothesItemButton*> DressUpController::AllClothesButtons() {
    std::vector<ClothesItemButton*> all;
    if (const auto* wardrobe = Running<DressUpController>())
        for (DressUpCategoryBase* panel : wardrobe->categoriesController->GetCategories())
            all.insert(all.end(), panel->GetClothesButtons().begin(), panel->GetClothesButtons().end());
    return all;
}

void DressUpController::NewItemUnlocked(ClothesItemButton&) {
    if (unlockedSound) SoundController::PlaySound(unlockedSound);
}

void DressUpController::UpdateCoinsLocks() {
    for (ClothesItemButton* button : AllClothesButtons()) button->UpdateCoinsLock();
}

void DressUpController::CoinsAdWatched(int coins, Vector3 from) {
    CoinsBar::AddCoins(coins, from);
}

// --- Leaving

void DressUpController::DressUpCompleted() {
    SoundController::PlaySound(Sounds::ButtonClick);
    // `exchange` returns the old value, so only the first tap starts the fade. Further taps just
    // click.
    if (!std::exchange(dressUpSceneEnd, true)) FadeController::FadeIn([this] { GoToRoom(); });
}
