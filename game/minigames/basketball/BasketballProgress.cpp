/*
 * Shows how far the player is from the goal: the goal's picture sits at the end of a bar, and an
 * icon glides one step along it per level. `SetGoal` must set `stepCount` before the icon can
 * move.
 */
#include "game/minigames/basketball/BasketballProgress.h"

#include "engine/scene/Tween.h"

namespace Basketball {

static constexpr float PROGRESS_BAR_WIDTH = 977, DEFAULT_TROPHY_HEIGHT = 187;
static constexpr float WAY_OF_TROPHY = 957.46f, WAY_OF_TUNE = 903.725f;

static void MoveRight(SceneObject& object, float way) {
    object.SetLocalPosition(object.LocalPosition() + Vector3(way, 0, 0));
}

void BasketballProgress::SetTrophy(std::shared_ptr<Artwork> trophy, int levels) {
    SetGoal(std::move(trophy), WAY_OF_TROPHY, levels);
}

void BasketballProgress::SetTuneTrophy(int levels) {
    SetGoal(tune, WAY_OF_TUNE, levels);
    // Brings the picture to the default height: one 374 units high is scaled by 0.5.
    trophyImage->Object()->SetLocalScale(DEFAULT_TROPHY_HEIGHT / tune->Height());
}

void BasketballProgress::SetGoal(std::shared_ptr<Artwork> picture, float way, int levels) {
    stepCount = levels;
    trophyImage->SetPicture(std::move(picture));
    trophyImage->FitPicture();
    MoveRight(*trophyImage->Object(), way);
    // Marks only the inner borders: 5 levels give 4 marks, 195.4 units apart.
    for (int i = 1; i < levels; i++) MoveRight(*step->Copy(stepPlaceholder), PROGRESS_BAR_WIDTH / levels * i);
}

void BasketballProgress::MoveToNewPos() {
    if (!IsActive()) return;
    SceneObject* icon = animalImage->Object();
    Tween::Cancel(icon);
    Tween::MoveLocalX(icon, icon->LocalPosition().x + PROGRESS_BAR_WIDTH / stepCount, 1);
}

}  // namespace Basketball
