// A countdown by the wall clock that hangs over a thing in the room: an egg, a sleeper, the portal. Its owner shows it,
// hides it and asks whether it is done.
#pragma once

#include "engine/draw/text/Label.h"
#include "engine/physics/TouchShape.h"
#include "engine/system/DateTime.h"
#include "game/core/save/PetTypes.h"
#include "game/core/touch/VemraTouch.h"

class Timer : public Component, public ITouchable {
public:
    Ref<Label> timerText;
    float monoSpace = 0.6f;
    bool isVisualsEnabled = true;
    Ref<SceneObject> box;          // the background
    Ref<SceneObject> progressBar;  // within its frame
    bool scaleOnStart = true;
    AUTHORED(Component, timerText, monoSpace, isVisualsEnabled, box, progressBar, scaleOnStart)

    void SetTime(const DateTime& target, const DateTime& start);
    // True once, when the time has come.
    bool IsDone();

    // Minutes that the player need not wait.
    int skipMinutes = 0;
    void Skip();
    void SetSkipMinutes(int minutes) { skipMinutes = minutes; }
    void AddToSkipMinutes(int minutes) { skipMinutes += minutes; }

    void Show();
    void Hide(bool onlyCollider = false);
    void HideVisualsOnly();
    bool IsShowing() const { return showing; }

    // While there is none, fingers reach what lies behind the timer.
    std::function<void()> OnTouched;
    void OnTouch(const TouchRef&) override {
        if (OnTouched) OnTouched();
    }

    const DateTime& StartTime() const { return startTime; }
    const DateTime& TargetTime() const { return targetTime; }
    // The present, as far as this timer is concerned.
    DateTime Now() const;

protected:
    void OnCreate() override;
    void OnStart() override;
    void OnUpdate() override;

private:
    void UpdateText();
    void UpdateBar();
    void ShowFrame(bool shown);

    Ref<TouchBox> timerCollider;
    DateTime startTime, targetTime;
    bool started = false, showing = false;
    float updateTimer = 0;
};

// An egg, as the popup sees it that offers to hurry its hatching.
class ISkippableEgg {
public:
    virtual UnicornTypes PetType() const = 0;
    virtual int PetNumber() const = 0;
    virtual Timer* HatchTimer() const = 0;  // or none

protected:
    ~ISkippableEgg() = default;
};

// A countdown on a canvas: a text, and a bar that slides behind a mask.
class TimerCanvas : public Component {
public:
    Ref<Label> timeLeft;
    Ref<SceneObject> maskedProgress;
    AUTHORED(Component, timeLeft, maskedProgress)
};

// What twenty minutes less would make of a timer.
class SpeedUpTimer : public Component {
public:
    Ref<TimerCanvas> timer, timerSpeedUp;
    AUTHORED(Component, timer, timerSpeedUp)

    static constexpr int MINUTES = 20;

    void Init(const Timer& timer);
};
