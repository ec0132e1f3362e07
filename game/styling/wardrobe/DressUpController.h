// Controls the wardrobe (scenes/DressUp.json): shows the selected pet or the fairy girl, and opens the panels with the
// matching clothes. Every change is saved immediately, so leaving needs no further steps.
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
    Ref<SceneObject> getMoreBtn;  // hidden for the fairy girl, whose clothes are free
    std::vector<DressUpUnicornByCategory> unicorns;
    Needed<DressUpFairyGirl> fairyGirl;
    Ref<NameTag> nameTag;
    // For developers: deletes the saved game when the wardrobe opens.
    bool removeSaves = false;
    bool simulateTarget = false, useDefaultFairy = false;
    // The pet that is shown with `simulateTarget`, unless `useDefaultFairy` is set.
    UnicornTypes standartDataToUse = UnicornTypes::SmallBlue;
    AUTHORED(BaseActivityController, categoriesController, removeAllClothesButton, dressUpToyController, unlockedSound,
             getMoreBtn, unicorns, fairyGirl, nameTag, removeSaves, simulateTarget, useDefaultFairy, standartDataToUse)

    // The buttons of all panels. Empty if the wardrobe isn't open.
    static std::vector<ClothesItemButton*> AllClothesButtons();
    DressUpUnicorn* CurrentUnicorn() const { return currentUnicorn; }  // null if the fairy girl is in the wardrobe

    void DressUpCompleted();
    OPERATIONS(DressUpCompleted)

    void CoinsAdWatched(int coins, Vector3 from) override;

protected:
    void OnCreate() override;
    void OnStart() override;

private:
    std::optional<AnimalSelectionData> TryLoadUnicorn() const;
    DressUpTargetBase& ShowCharacter();
    void ShowCorrectUnicornType(UnicornCategory category);
    void InitializeController(DressUpTargetBase& character);
    void NewItemUnlocked(ClothesItemButton& itemButton);
    static void UpdateCoinsLocks();

    Ref<DressUpUnicorn> currentUnicorn;
    bool dressUpSceneEnd = false;
};
