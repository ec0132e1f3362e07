// The time that is left in a level of the dance battle, shown as a bar that empties.
#pragma once

#include "engine/ui/ProgressBar.h"
#include "game/core/motion/DanceUIParticle.h"

namespace DancingMinigameV2 {

class Timer : public Component {
public:
    Needed<Slider> slider;
    float restartTime = 0.8f;
    Needed<DanceUIParticle> restartEffects;
    Needed<SceneObject> restartPosTransform;
    AUTHORED(Component, slider, restartTime, restartEffects, restartPosTransform)

    Event<> OnTimerOver;  // raised when the time is up; the timer then stops

    void SetTime(float seconds) { time = seconds; }
    void StartTimer(float timeScale);
    void ChangeTimeScale(float value) { timeScale = value; }
    void Pause(bool command) { pause = command; }
    bool IsWorking() const { return timerWorking; }
    // Fills the bar immediately, and cancels the animation of `Restart`.
    void ResetTimer();
    // Animates the bar until it is full, then starts the time again from the beginning.
    void Restart();

protected:
    void OnUpdate() override;

private:
    void Refilled();

    float time = 0, timer = 0, timeScale = 1;
    bool pause = false, timerWorking = false;
    int refill = -1;
};

}  // namespace DancingMinigameV2
