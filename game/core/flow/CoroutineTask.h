// A sequence that can be held, stopped and gone on with from outside: `hint = CoroutineTask(Blinking());`. It runs in
// game time, whether its holder is shown or not, and ends with the task: keep the task as a field of whoever it works
// on.
#pragma once

#include <memory>

#include "engine/scene/Event.h"
#include "engine/scene/Sequence.h"

class CoroutineTask {
public:
    // The first step comes with the next frame.
    explicit CoroutineTask(Sequence sequence, bool autoStart = true);
    CoroutineTask() = default;
    CoroutineTask(CoroutineTask&&) = default;
    CoroutineTask& operator=(CoroutineTask&& other);
    ~CoroutineTask();

    // Also paused it counts as running.
    bool IsRunning() const;
    bool IsPaused() const;

    // After a stop it goes on from where it stood. Does nothing while it runs.
    void Start();
    // Nobody hears of a stop from outside.
    void Stop();
    void Pause();
    void Resume();

    // The sequence has come to its end; true if it stopped itself on the way there.
    Event<bool>& OnFinish();

private:
    struct State;
    static Sequence Run(std::shared_ptr<State> state);
    std::shared_ptr<State> state;
};
