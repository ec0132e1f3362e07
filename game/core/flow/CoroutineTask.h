// A sequence that other code can pause, stop and continue: `hint = CoroutineTask(Blinking());`. It runs in game time,
// even while the object that holds it is hidden, and ends when the task is destroyed. So keep the task as a field of
// the object that the sequence uses.
#pragma once

#include <memory>

#include "engine/scene/Event.h"
#include "engine/scene/Sequence.h"

class CoroutineTask {
public:
    // The first step runs in the next frame.
    explicit CoroutineTask(Sequence sequence, bool autoStart = true);
    CoroutineTask() = default;
    CoroutineTask(CoroutineTask&&) = default;
    CoroutineTask& operator=(CoroutineTask&& other);
    ~CoroutineTask();

    // Also true while it is paused.
    bool IsRunning() const;
    bool IsPaused() const;

    // After `Stop` it continues where it was. Does nothing while it is running.
    void Start();
    // Doesn't raise `OnFinish`.
    void Stop();
    void Pause();
    void Resume();

    // Raised when the sequence has ended; true if it was stopped from within.
    Event<bool>& OnFinish();

private:
    struct State;
    static Sequence Run(std::shared_ptr<State> state);
    std::shared_ptr<State> state;
};
