/*
 * Drops a board into view at the end of a level and lets a single button press leave it: the
 * overlay fades in for half a second, then the chosen scene is loaded.
 */
#include "game/prototypes/dance/catchers/Boards.h"

#include "game/core/sound/SoundController.h"
#include "game/prototypes/PrototypeMenu.h"

namespace Catchers {

void DancingV3Popup::OnCreate() {
    // The flag is static and shared by the win and loss boards. Without this reset, a press before
    // a reload could leave the new buttons dead.
    btnChosen = false;
    initLocalPos = Object()->LocalPosition();
    buttonBack->AddTriggerAction(this, [this] { EnableOverlayCallback([] { Scene::Load(PROTOTYPE_MENU); }); });
}

void DancingV3Popup::ReloadWith(AnimatableButton& button) {
    button.AddTriggerAction(this, [this] { EnableOverlayCallback(Scene::Reload); });
}

void DancingV3Popup::Show(UnicornTypes catcher) {
    Object()->Show();
    pet->Init(catcher);
    SoundController::PlaySound(sound);
    Tween::Cancel(Object());
    Tween::MoveLocalY(Object(), 0, 1, {.ease = Ease::OutBounce});
}

void DancingV3Popup::Hide() {
    Tween::Cancel(Object());
    Object()->SetLocalPosition(initLocalPos);
}

void DancingV3Popup::EnableOverlayCallback(std::function<void()> choice) {
    constexpr float SECONDS = 0.5f;
    if (std::exchange(*btnChosen, true)) return;
    overlay->EnableOverlay(SECONDS);
    CallLater(SECONDS, std::move(choice));
}

}  // namespace Catchers
