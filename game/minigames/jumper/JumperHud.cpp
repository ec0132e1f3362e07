/*
 * Turns rows of the tower into heights on the progress bar and shows or hides parts of the
 * interface. The gift's icon and the pet's icon both get their heights from `HeightOf`, so they
 * share one scale.
 */
#include "game/minigames/jumper/JumperHud.h"

#include "engine/scene/Maths.h"

namespace Jumper {

void JumperProgressBar::SetGiftType(JumperGiftType type) {
    gift->SetShown(type == JumperGiftType::Gift);
    egg->SetShown(type == JumperGiftType::PortalEgg);
    tune->SetShown(type == JumperGiftType::Tune);
}

// Leaves room for the gift's icon: with a bar of 500, an icon of 60 and `lastLevelTop` 120, row 60
// is at 220. `lastLevelTop` must not be 0.
float JumperProgressBar::HeightOf(int rows, int lastLevelTop) const {
    return float(rows) / float(lastLevelTop) * (rectProgress->Height() - rectGift->Height());
}

void JumperProgressBar::SetUpProgressUI(int levelTop, int lastLevelTop, float offset) {
    rectGift->SetAnchoredPosition({0, HeightOf(levelTop, lastLevelTop) + offset});
}

// Moves the pet's icon by at most `maxDelta` per call. The cap matters once `score` exceeds
// `lastLevelTop`.
void JumperProgressBar::UpdateAnimalPosUI(int score, int lastLevelTop, float maxDelta) {
    const float target = std::min(rectProgress->Height(), HeightOf(score, lastLevelTop));
    rectAnimal->SetAnchoredPosition({0, Maths::MoveTowards(rectAnimal->AnchoredPosition().y, target, maxDelta)});
}

void JumperProgressBar::PlayProgressParticles() {
    // Otherwise a stop scheduled earlier would cut off the new particles.
    pendingStop.Stop();
    progressParticles->Play();
}

void JumperProgressBar::StopProgressParticles() {
    pendingStop.Stop();
    pendingStop = CallLater(stopParticlesDelay, [this] { StopParticles(); });
}

bool JumperUIController::IsOnOtherButton(Vector2 pixel) const {
    return backButton->Covers(pixel) || (cheats && cheats->Object()->IsShown() && cheats->Covers(pixel));
}

void JumperUIController::SetJumpButtonStatus(bool shown) {
    btnLeft->SetShown(shown);
    btnRight->SetShown(shown);
}

}  // namespace Jumper
