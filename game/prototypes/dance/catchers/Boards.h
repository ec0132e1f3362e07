// The boards that appear at the end of a level of the catcher games. With their buttons, the player returns to the
// menu, or plays the next level after a win and the same level after a loss.
#pragma once

#include "game/core/popups/BackgroundOverlay.h"
#include "game/core/popups/PopupController.h"
#include "game/core/sound/Sounds.h"
#include "game/core/widgets/AnimatableButton.h"

namespace Catchers {

// The board is above the screen until `Show`. Its buttons must not depend on InputManager, which is disabled at the end
// of a level.
class DancingV3Popup : public Component {
public:
    Needed<BackgroundOverlay> overlay;
    Needed<AnimatableButton> buttonBack;
    Needed<IPetView> pet;
    Sounds sound = Sounds::DanceWin;
    AUTHORED(Component, overlay, buttonBack, pet, sound)

    void Show(UnicornTypes catcher);
    void Hide();
    // Fades in the overlay, then calls `choice`. Further calls of this function have no effect.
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
