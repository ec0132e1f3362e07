/*
 * Animates the title in a coroutine: pop up, hold, fly to the bar, shrink, and then write the name
 * into the bar. With the default times, this takes 1.2 + 0.5 + 0.3 = 2 seconds. `showing` refuses
 * a second run meanwhile, since both would move the same title.
 */
#include "game/dance/battle/hud/LevelName.h"

#include "engine/scene/Tween.h"
#include "engine/system/Log.h"

namespace DancingMinigameV2 {

void LevelName::ShowLevelName(std::string name) {
    if (showing.IsRunning()) return Log::Error("Show level name already working");
    showing = Start(Showing(std::move(name)));
}

// Waits for fixed times instead of the tweens' callbacks, since a cancelled tween never calls back.
Sequence LevelName::Showing(std::string name) {
    constexpr float POP_TIME = 0.3f;
    SceneObject* title = levelNameText->Object();
    // Restored at the end, since the flight leaves the title at the bar, where the next one would
    // otherwise pop up.
    const Vector3 startPosition = title->LocalPosition();
    levelNameText->SetText(name);
    effect->Play();
    title->SetLocalScale(0);
    title->Show();
    Tween::Scale(title, 1, POP_TIME, {.ease = Ease::OutBack});
    co_await screenTime;

    Tween::Scale(title, 0.6f, movementTime);
    Tween::Move(title, levelBar->Position(), movementTime, {.ease = Ease::InOutSine});
    co_await movementTime;
    Tween::Scale(title, 0, POP_TIME, {.ease = Ease::InBack});
    co_await POP_TIME;

    levelBarEffect->Play(levelBar->Position());
    SetLevelBarText(name);
    title->Hide();
    title->SetLocalPosition(startPosition);
}

}  // namespace DancingMinigameV2
