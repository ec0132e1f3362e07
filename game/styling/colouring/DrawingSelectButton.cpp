/*
 * Prepares a picture's button and, while it is enabled, reports clicks with the picture's index.
 */
#include "game/styling/colouring/DrawingSelectButton.h"

#include "game/core/save/PlayerDataManager.h"

namespace Coloring {

void DrawingSelectButton::Init(int index, bool hasTune) {
    this->index = index;
    if (tune) tune->SetShown(hasTune);
    // Without the mark, a stored lock is cleared, so a lock remains only on marked buttons.
    if (adLock)
        adLock->Hide();
    else if (PlayerDataManager::GetPictureLock(index))
        PlayerDataManager::SetPictureLock(index, false);
}

void DrawingSelectButton::OnEnable() {
    button->OnClick.Add(this, [this] { OnDrawingOpen(index); });
}

void DrawingSelectButton::OnDisable() {
    if (button) button->OnClick.Remove(this);
}

}  // namespace Coloring
