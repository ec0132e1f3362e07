// A sequence that other code can pause, stop and continue: `hint = CoroutineTask(Blinking());`. It runs in game time,
// even while the object that holds it is hidden, and ends when the task is destroyed. Keep the task as a field of the
// object that the sequence uses, so that the sequence never outlives that object.
#pragma once

#include <memory>

#include "engine/scene/Event.h"
#include "engine/scene/Sequence.h"

class CoroutineTask {
public:
    // With `autoStart`, the sequence's first step runs in the next frame.
    explicit CoroutineTask(Sequence sequence, bool autoStart = true);
    CoroutineTask() = default;
    CoroutineTask(CoroutineTask&&) = default;
    CoroutineTask& operator=(CoroutineTask&& other);
    ~CoroutineTask();

    // Returns true even while the sequence is paused by `Pause`, but false after `Stop`.
    bool IsRunning() const;
    bool IsPaused() const;

    // Starts the sequence, or continues it after `Stop`. Does nothing while it is running.
    void Start();
    // Stops the sequence until the next `Start`. Doesn't raise `OnFinish`.
    void Stop();
    void Pause();
    void Resume();

    // Raised when the sequence has ended. The argument is true if the sequence called `Stop` in its last step.
    Event<bool>& OnFinish();

private:
    struct State;
    static Sequence Run(std::shared_ptr<State> state);
    std::shared_ptr<State> state;
};
