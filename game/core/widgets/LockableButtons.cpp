/*
 * Fades the button's graphics to the colour of its new state, and answers clicks on locked panels
 * with a sound.
 */
#include "game/core/widgets/LockableButtons.h"

#include "engine/ui/Canvas.h"
#include "game/core/sound/SoundController.h"

void MultipleImageButton::OnStateChanged(ControlState state, bool atOnce) {
    if (!tints) return;
    for (Graphic* graphic : Object()->GetAllInChildren<Graphic>(true))
        graphic->FadeTint(colors.Of(state), atOnce ? 0 : colors.fadeSeconds);
}

// Needs a CanvasGroup on the same object.
void UIClickDisabled::OnPointerClick(const PointerEvent&) {
    if (!Get<CanvasGroup>()->interactive) SoundController::PlaySound(Sounds::NotEnough);
}
