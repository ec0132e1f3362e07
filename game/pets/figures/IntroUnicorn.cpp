#include "game/core/MainConfig.h"
#include "game/styling/DressUpDatabase.h"
#include "game/styling/UnicornSkinController.h"

// A dancing pet on the welcome screen. It isn't one of the player's pets, so it wears no saved clothes, only
// `christmasDressUp` at Christmas.
class IntroUnicorn : public Component {
public:
    UnicornTypes unicornType = UnicornTypes::SmallBlue;
    Ref<UnicornSkinController> skinController;
    Needed<UnicornAnimations> unicornAnimations;
    std::vector<ZumbleAnimationUI> animList;  // all of them are looped, each on its own track
    std::vector<UnicornDressUpItem> christmasDressUp;
    AUTHORED(Component, unicornType, skinController, unicornAnimations, animList, christmasDressUp)

protected:
    void OnStart() override {
        SetLooksBasedOnTheme();
        PlayAllAnimations();
    }

private:
    void SetLooksBasedOnTheme() {
        if (!skinController) return;
        skinController->SetSkin(unicornType);
        if (MainConfig::EVENT_THEME != EventTheme::Christmas) return;
        for (const UnicornDressUpItem item : christmasDressUp)
            if (const DressUpData* data = DressUpDatabase::Find(item))
                skinController->AddClothesToCurrentSkin(*data, false);
    }

    void PlayAllAnimations() {
        for (const auto& [anim, track] : animList) unicornAnimations->PlayAnimation(anim, true, int(track));
    }
};
