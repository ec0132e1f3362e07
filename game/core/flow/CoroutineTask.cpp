/*
 * Wraps a sequence so that it can be stopped and continued. `Start` hands `Run` to the shared
 * `CoroutineHelper`; `Run` waits one frame, plays the wrapped sequence to its end and raises
 * `OnFinish`. The task and `Run` share one `State`, so the flags and the handle stay valid when
 * the task is moved.
 */
#include "game/core/flow/CoroutineTask.h"

#include "game/core/flow/Singleton.h"

// Runs the sequences of all `CoroutineTask`s. Its object survives scene changes, so running tasks do, too.
class CoroutineHelper : public MonoSingleton<CoroutineHelper> {
    AUTHORED(MonoSingleton)

protected:
    void OnCreate() override {
        MonoSingleton::OnCreate();
        if (IsInstance()) Object()->Survive();
    }
};

struct CoroutineTask::State {
    std::optional<Sequence> sequence;  // empty once the sequence has started
    SequenceHandle handle;
    bool running = false, paused = false, stopped = false;
    Event<bool> OnFinish;
};

CoroutineTask::CoroutineTask(Sequence sequence, bool autoStart) : state(std::make_shared<State>()) {
    state->sequence.emplace(std::move(sequence));
    if (autoStart) Start();
}

CoroutineTask& CoroutineTask::operator=(CoroutineTask&& other) {
    // Ends the old sequence before its state is dropped, since afterwards this task could no
    // longer stop it. The comparison spares the sequence if a task is assigned to itself.
    if (state && state != other.state) state->handle.Stop();
    state = std::move(other.state);
    return *this;
}

CoroutineTask::~CoroutineTask() {
    if (state) state->handle.Stop();
}

Sequence CoroutineTask::Run(std::shared_ptr<State> state) {
    co_await NextFrame();
    if (state->sequence) {
        // Moved out and emptied, so it can't run twice. A `Start` after the end just waits a frame
        // and raises `OnFinish` again.
        Sequence sequence = std::move(*state->sequence);
        state->sequence.reset();
        co_await std::move(sequence);
    }
    state->running = false;
    state->OnFinish(state->stopped);
}

void CoroutineTask::Start() {
    if (!state || state->running) return;
    CoroutineHelper* runner = CoroutineHelper::Instance();
    if (!runner) return;
    state->running = true;
    state->stopped = false;
    if (!state->handle.IsRunning()) state->handle = runner->Start(Run(state));
    // `Stop` and `Start` don't change `paused`, so a task that was paused before its start waits
    // for `Resume`.
    state->handle.SetPaused(state->paused);
}

// Only pauses the sequence, since a later `Start` must continue it.
void CoroutineTask::Stop() {
    if (!IsRunning()) return;
    state->running = false;
    state->stopped = true;
    state->handle.SetPaused(true);
}

void CoroutineTask::Pause() {
    if (!state) return;
    state->paused = true;
    if (state->running) state->handle.SetPaused(true);
}

void CoroutineTask::Resume() {
    if (!state) return;
    state->paused = false;
    if (state->running) state->handle.SetPaused(false);
}

bool CoroutineTask::IsRunning() const {
    return state && state->running;
}
bool CoroutineTask::IsPaused() const {
    return state && state->paused;
}
Event<bool>& CoroutineTask::OnFinish() {
    // Needs a state, which a default-constructed or moved-from task doesn't have.
    return state->OnFinish;
}
