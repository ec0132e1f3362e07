#include "engine/scene/SceneObject.h"
#include "game/economy/CustomLockIndicator.h"

// Three eggs that vanish as dressing up comes nearer: the left one, the right one, and last the one in the middle.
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
