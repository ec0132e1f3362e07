// A countdown in game time. With `loadSaveOnInit` it continues after a restart of the game, and with `countOffline` the
// time while the game was closed counts, too.
#pragma once

#include "engine/draw/text/Label.h"
#include "engine/scene/Event.h"
#include "engine/system/DateTime.h"

class GenericTimer : public Component {
public:
    bool loadSaveOnInit = false, countOffline = false, hideOnComplete = false;
    std::string saveKeyPrefix;
    AUTHORED(Component, loadSaveOnInit, countOffline, hideOnComplete, saveKeyPrefix)

    // Prepares the timer; `Begin` starts it. With `loadSaveOnInit` the saved time replaces `startAt`.
    void Initialize(Referable* owner, std::function<void()> callback, int seconds, float startAt = 0);
    virtual void Begin();
    void Pause() { isRunning = false; }
    virtual void Reset(bool startOver);
    // Skips the remaining time: a running timer ends in the next frame.
    void SetCompleted() { currentTime = float(targetTime); }

    int TargetTime() const { return targetTime; }
    float CurrentTime() const { return currentTime; }
    int TimeLeftSeconds() const { return std::max(0, int(float(targetTime) - currentTime)); }
    float CompletedFraction() const { return targetTime == 0 ? 1 : currentTime / float(targetTime); }
    bool IsRunning() const { return isRunning; }

    Event<> OnTimerEnd;

protected:
    void OnCreate() override { initScale = Object()->LocalScale(); }
    void OnUpdate() override;
    void OnPause(bool) override { TrySaveValues(); }
    void OnQuit() override { TrySaveValues(); }
    void OnDisable() override { TrySaveValues(); }

    virtual void UpdateCurrentTime();
    virtual void End();

private:
    void TrySaveValues() const;

    float currentTime = 0;
    int targetTime = 0;
    bool isRunning = false, isInitialized = false;
    bool hasCount = false;  // whether the timer has a remaining time to save; false after the countdown has ended
    Vector3 initScale{1};
};

// Shows the remaining time on a label, in the room or on a canvas.
class TextTimer : public GenericTimer {
public:
    Ref<Label> text;
    float textSymbolSize = 2.5f;  // has no effect: labels use a fixed letter width instead
    bool singleMinuteFormat = false;
    AUTHORED(GenericTimer, text, textSymbolSize, singleMinuteFormat)

    void Begin() override;
    void Reset(bool startOver) override;

protected:
    void UpdateCurrentTime() override;
    void End() override;

private:
    void UpdateText();
    void Clear() {
        if (text) text->SetText("");
    }

    float updateTime = 0;
};
