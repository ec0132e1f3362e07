// Shows a countdown in real time above an object in the room, such as an egg, a sleeping pet or the portal. That object
// shows and hides the timer, and asks `IsDone` whether the time is over.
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
    Ref<SceneObject> progressBar;  // its parent must be the bar's frame
    bool scaleOnStart = true;
    AUTHORED(Component, timerText, monoSpace, isVisualsEnabled, box, progressBar, scaleOnStart)

    void SetTime(const DateTime& target, const DateTime& start);
    // Returns true once when the time is over. Later calls return false, so that the caller reacts only once.
    bool IsDone();

    // Minutes by which the player has shortened the wait.
    int skipMinutes = 0;
    void Skip();
    void SetSkipMinutes(int minutes) { skipMinutes = minutes; }
    void AddToSkipMinutes(int minutes) { skipMinutes += minutes; }

    void Show();
    void Hide(bool onlyCollider = false);  // true: the timer stays visible, but can't be touched
    void HideVisualsOnly();
    bool IsShowing() const { return showing; }

    // Called when the player touches the timer. Without a callback, touches reach the objects behind the timer.
    std::function<void()> OnTouched;
    void OnTouch(const TouchRef&) override {
        if (OnTouched) OnTouched();
    }

    const DateTime& StartTime() const { return startTime; }
    const DateTime& TargetTime() const { return targetTime; }
    // The current time plus the minutes that the player has skipped.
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

// An egg whose waiting time the player can shorten in a popup.
class ISkippableEgg {
public:
    virtual UnicornTypes PetType() const = 0;
    virtual int PetNumber() const = 0;
    virtual Timer* HatchTimer() const = 0;  // may be null

protected:
    ~ISkippableEgg() = default;
};

// A countdown on a canvas: a text, and a progress bar whose length is set by a mask.
class TimerCanvas : public Component {
public:
    Ref<Label> timeLeft;
    Ref<SceneObject> maskedProgress;
    AUTHORED(Component, timeLeft, maskedProgress)
};

// Shows the remaining time of an egg's timer, and the time that would remain after skipping `MINUTES`.
class SpeedUpTimer : public Component {
public:
    Ref<TimerCanvas> timer, timerSpeedUp;
    AUTHORED(Component, timer, timerSpeedUp)

    static constexpr int MINUTES = 20;

    void Init(const Timer& timer);
};
