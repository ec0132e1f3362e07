// A progress bar for the duration of the dance. It shows the elapsed time or, if `fillingUp` is false, the remaining
// time.
#pragma once

#include "engine/scene/Event.h"
#include "engine/system/Clock.h"
#include "engine/ui/Rectangle.h"

namespace Disco {

class DanceFloorTimer : public Component {
public:
    float time = 1;
    Needed<Rectangle> progressBar;
    bool fillingUp = true;
    AUTHORED(Component, time, progressBar, fillingUp)

    Event<> OnTimerOver;

    void SetTime(float seconds) {
        time = seconds;
        UpdateProgressBar();
    }
    void StartTimer() {
        timer = 0;
        timerWorking = true;
    }
    void UpdateProgressBar() { SetProgressBar(std::min(timer / time, 1.f)); }
    void SetProgressBar(float progress) {
        progressBar->SetAnchoredPosition({progressBar->Width() * (fillingUp ? progress - 1 : progress), 1});
    }

protected:
    void OnCreate() override { SetProgressBar(0); }
    void OnUpdate() override {
        if (!timerWorking) return;
        timer += Clock::DeltaTime();
        UpdateProgressBar();
        timerWorking = timer < time;
        if (!timerWorking) OnTimerOver();
    }

private:
    float timer = 0;
    bool timerWorking = false;
};

}  // namespace Disco
