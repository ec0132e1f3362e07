// The boards that drop into the picture when a level of a catcher is over. Both lead back to the menu, or into the same
// scene once more, which then plays whatever level is saved.
#pragma once

#include "game/core/popups/BackgroundOverlay.h"
#include "game/core/popups/PopupController.h"
#include "game/core/sound/Sounds.h"
#include "game/core/widgets/AnimatableButton.h"

namespace Catchers {

// It waits above the window. Its buttons must not listen to the input manager, which is off by then.
class DancingV3Popup : public Component {
public:
    Needed<BackgroundOverlay> overlay;
    Needed<AnimatableButton> buttonBack;
    Needed<IPetView> pet;
    Sounds sound = Sounds::DanceWin;
    AUTHORED(Component, overlay, buttonBack, pet, sound)

    void Show(UnicornTypes catcher);
    void Hide();
    // Once the overlay has closed. Only the first choice in a scene counts.
    void EnableOverlayCallback(std::function<void()> choice);

protected:
    void OnCreate() override;
    void ReloadWith(AnimatableButton& button);

private:
    Vector3 initLocalPos{0};
    static inline PerRun<bool> btnChosen{false};
};

class DancingV3PopupWin : public DancingV3Popup {
public:
    Needed<AnimatableButton> buttonNextLevel;
    AUTHORED(DancingV3Popup, buttonNextLevel)

protected:
    void OnStart() override { ReloadWith(*buttonNextLevel); }
};

class DancingV3PopupLose : public DancingV3Popup {
public:
    Needed<AnimatableButton> buttonRetry;
    AUTHORED(DancingV3Popup, buttonRetry)

protected:
    void OnStart() override { ReloadWith(*buttonRetry); }
};

}  // namespace Catchers
