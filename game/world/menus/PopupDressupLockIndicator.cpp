#include "engine/scene/SceneObject.h"
#include "game/economy/CustomLockIndicator.h"

// Three eggs for the pets that must still grow up before dressing up is unlocked. The left egg disappears first, then
// the right one, and finally the middle one.
class PopupDressupLockIndicator : public CustomLockIndicator {
public:
    std::vector<Ref<SceneObject>> eggsToHide;
    AUTHORED(CustomLockIndicator, eggsToHide)

    void ShowLocked() override { ShowPartiallyUnlocked(0); }
    void ShowUnlocked() override { ShowPartiallyUnlocked(1); }
    void ShowPartiallyUnlocked(float progress) override {
        eggsToHide.at(0)->SetShown(progress <= 0);
        eggsToHide.at(2)->SetShown(progress < 0.5f);
        eggsToHide.at(1)->SetShown(progress < 1);
    }
};
