// Leads the wardrobe (scenes/DressUp.json): it calls in the pet that was chosen, or else the fairy girl, and opens the
// panels for her. Every change is saved when it is made, so there is nothing to do on the way out.
#pragma once

#include "game/core/flow/BaseActivityController.h"
#include "game/core/popups/PopupController.h"
#include "game/naming/NameTag.h"
#include "game/pets/AnimalSelection.h"
#include "game/styling/wardrobe/DressUpCategoriesController.h"

struct DressUpUnicornByCategory {
    UnicornCategory unicornCategory = UnicornCategory::Small;
    Needed<DressUpUnicorn> unicorn;
    RECORD(unicornCategory, unicorn)
};

class DressUpController : public BaseActivityController, public IUnderPopups {
public:
    Needed<DressUpCategoriesController> categoriesController;
    Needed<RemoveAllClothesButton> removeAllClothesButton;
    Ref<DressUpSceneToyController> dressUpToyController;
    std::shared_ptr<SoundClip> unlockedSound;
    Ref<SceneObject> getMoreBtn;  // hidden for the fairy girl, whose things cost nothing
    std::vector<DressUpUnicornByCategory> unicorns;
    Needed<DressUpFairyGirl> fairyGirl;
    Ref<NameTag> nameTag;
    // For developers: begin as a new player; and dress this pet whoever was chosen, unless the fairy girl is wanted.
    bool removeSaves = false;
    bool simulateTarget = false, useDefaultFairy = false;
    UnicornTypes standartDataToUse = UnicornTypes::SmallBlue;
    AUTHORED(BaseActivityController, categoriesController, removeAllClothesButton, dressUpToyController, unlockedSound,
             getMoreBtn, unicorns, fairyGirl, nameTag, removeSaves, simulateTarget, useDefaultFairy, standartDataToUse)

    // Of all panels; empty in other scenes.
    static std::vector<ClothesItemButton*> AllClothesButtons();
    DressUpUnicorn* CurrentUnicorn() const { return currentUnicorn; }  // none for the fairy girl

    void DressUpCompleted();
    OPERATIONS(DressUpCompleted)

    void CoinsAdWatched(int coins, Vector3 from) override;

protected:
    void OnCreate() override;
    void OnStart() override;

private:
    std::optional<AnimalSelectionData> TryLoadUnicorn() const;
    DressUpTargetBase& CallInCharacter();
    void ShowCorrectUnicornType(UnicornCategory category);
    void InitializeController(DressUpTargetBase& character);
    void NewItemUnlocked(ClothesItemButton& itemButton);
    static void UpdateCoinsLocks();

    Ref<DressUpUnicorn> currentUnicorn;
    bool dressUpSceneEnd = false;
};
