#include "game/dance/battle/hud/LevelTimer.h"

#include "engine/scene/Tween.h"
#include "engine/system/Clock.h"

namespace DancingMinigameV2 {

void Timer::StartTimer(float scale) {
    timeScale = scale;
    timer = 0;
    pause = false;
    timerWorking = true;
}

void Timer::OnUpdate() {
    if (!timerWorking || pause) return;
    timer += Clock::DeltaTime() * timeScale;
    timerWorking = timer < time;
    slider->SetValue(timerWorking ? 1 - timer / time : 0);
    if (!timerWorking) OnTimerOver();
}

void Timer::ResetTimer() {
    Tween::Cancel(refill);
    slider->SetValue(1);
}

// Stops the time until the bar is full again. Doesn't use `pause` for this, since a phase of the battle may set `pause`
// meanwhile, and the timer must then stay paused.
void Timer::Restart() {
    timerWorking = false;
    refill = Tween::Value(this, slider->Value(), 1, restartTime, [this](float share) { slider->SetValue(share); },
                          {.then = [this] { Refilled(); }});
}

void Timer::Refilled() {
    restartEffects->Play(restartPosTransform->Position());
    SoundController::PlaySound(Sounds::DanceLandCorrect);
    timer = 0;
    timerWorking = true;
}

}  // namespace DancingMinigameV2
