// Controls the hair salon (scenes/HairColoring.json): shows the selected pet or the fairy girl, arranges the spray cans
// of hair dye, and decides which can must be bought. A new hair colour is saved as soon as it has been applied.
#pragma once

#include "game/core/popups/PopupController.h"
#include "game/styling/salon/SalonController.h"
#include "game/styling/salon/hair/HairColoringSprayCan.h"
#include "game/styling/salon/hair/HairColoringTargets.h"

class HairColoringController : public SalonController, public IUnderPopups {
public:
    Needed<DressUpSceneToyController> toyController;
    std::vector<Ref<HairColoringUnicorn>> unicorns;
    Needed<HairColoringFairyGirl> fairyGirl;
    // The shower head, followed by the spray cans. A can is removed if its colour doesn't suit the pet.
    std::vector<Ref<HairColoringSprayCan>> sprays;
    Needed<ProgressBar> progressBar;
    Needed<SceneObject> sprayZoomTarget;
    AUTHORED(SalonController, toyController, unicorns, fairyGirl, sprays, progressBar, sprayZoomTarget)

    static constexpr int DEFAULT_SPRAY_PRICE = 30;

    HairColoringUnicorn* CurrentUnicorn() const { return currentUnicorn; }  // null if the fairy girl is in the salon
    bool IsUnicornBald() const { return currentUnicorn && currentUnicorn->IsBald(); }

    void CoinsAdWatched(int coins, Vector3 from) override;

protected:
    void OnStart() override;

private:
    void LoadCorrectCharacter();
    void InitHairSprays();
    Sequence PoppingIn();

    void DrawFirstLocks();
    void LoadHairSpraysLocks();
    void RefreshColorLocks();

    void OnPickupBeginColoring(HairColor color);
    void OnReleaseTryApplyColor(HairColor color, bool success);
    void AdjustView(bool resetToDefault);

    Ref<HairColoringUnicorn> currentUnicorn;
    Ref<IHairColoringTarget> targetObject;
    UnicornCategory selectedCategory = UnicornCategory::Null;
    std::vector<Ref<HairColoringSprayCan>> hiddenSprays;
};
