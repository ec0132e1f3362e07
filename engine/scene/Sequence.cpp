/*
 * Runs coroutines step by step from the frame loop. Each run keeps a stack of coroutine frames: a
 * `co_await` that can't go on at once either records in the run what it waits for or puts another
 * sequence on top. `Step` resumes the top frame until the run waits or ends, and adds a waiting
 * run to `waitingRuns`, which `Resume` checks when the frame loop calls it. An exception that
 * leaves a sequence ends the whole run, and sequences that await its handle fail as well.
 */
#include "engine/scene/Sequence.h"

#include <algorithm>

#include "engine/scene/Component.h"
#include "engine/scene/Event.h"
#include "engine/scene/Lives.h"
#include "engine/scene/SceneObject.h"
#include "engine/system/Clock.h"
#include "engine/system/PerRun.h"

using Runs = std::vector<std::shared_ptr<SequenceRun>>;
static PerRun<Runs> waitingRuns;  // in the order in which their waits began; entries may be null
// The sequences whose code is running now. There are several if one sequence has just started another.
static PerRun<std::vector<SequenceRun*>> steppingRuns;

// Failed sequences. A sequence that awaits one of them fails, too.
static PerRun<std::vector<std::weak_ptr<SequenceRun>>> failedRuns;

// Thrown in a sequence when the sequence that it awaits has failed. That failure has already been logged.
struct EndedWithAnother {};

// Call it only inside a `catch` block, since the bare `throw` rethrows the exception being
// handled.
static void NoteFailure(const std::shared_ptr<SequenceRun>& run, const Component* owner) {
    std::erase_if(*failedRuns, [](const auto& each) { return each.expired(); });
    failedRuns->push_back(run);
    try {
        throw;
    } catch (const EndedWithAnother&) {
    } catch (...) {
        LogHandlerException(owner ? "a sequence of " + owner->Object()->Path() : "a task");
    }
}

static bool HasFailed(const std::shared_ptr<SequenceRun>& run) {
    return run && std::ranges::any_of(*failedRuns, [&](const auto& each) { return each.lock() == run; });
}

Sequence::Wait Sequence::promise_type::await_transform(double seconds) {
    if (seconds <= 0) return await_transform(NextFrame());
    run->waiting = SequenceRun::Waiting::Time;
    run->due = run->Now() + seconds;
    return {false};
}

Sequence::Wait Sequence::promise_type::await_transform(NextFrame) {
    run->waiting = SequenceRun::Waiting::Frame;
    return {false};
}

Sequence::Wait Sequence::promise_type::await_transform(EndOfFrame) {
    run->waiting = SequenceRun::Waiting::EndOfFrame;
    return {false};
}

Sequence::Wait Sequence::promise_type::await_transform(Until until) {
    if (until.condition()) return {true};
    run->waiting = SequenceRun::Waiting::Condition;
    run->condition = std::move(until.condition);
    return {false};
}

Sequence::Wait Sequence::promise_type::await_transform(Sequence sequence) {
    // `waiting` stays `No`, so `Step` starts the new top frame at once and returns to the awaiting
    // one when it is done.
    run->frames.push_back(sequence.Release());
    return {false};
}

Sequence::Wait Sequence::promise_type::await_transform(SequenceHandle other) {
    const auto isOver = [other] {
        // Thrown on the first check, this reaches the awaiting coroutine itself; on a later one,
        // `Resume` catches it and ends the run.
        if (HasFailed(other.run)) throw EndedWithAnother();
        return !other.IsRunning();
    };
    return await_transform(Until(isOver));
}

SequenceHandle SequenceRun::Start(Component* owner, Sequence sequence) {
    SequenceHandle handle;
    // For a hidden object the handle stays empty, and `sequence` destroys its coroutine without
    // having run it.
    if (owner && !owner->Object()->IsShown()) return handle;
    handle.run = std::make_shared<SequenceRun>();
    handle.run->owner = owner;
    handle.run->frames.push_back(sequence.Release());
    if (owner) owner->sequences++;
    handle.run->Step();
    return handle;
}

// Runs the sequence until it waits or ends. If the sequence stops itself, its coroutine is only destroyed after this
// step, since it is still running.
void SequenceRun::Step() {
    const auto keepAlive = shared_from_this();
    const RunningComponent running(owner);
    stepping = true;
    steppingRuns->push_back(this);
    waiting = Waiting::No;
    while (!ended && !frames.empty() && waiting == Waiting::No) {
        // A copy, because a `co_await` inside may add to `frames` and move its contents.
        const Sequence::Frame frame = frames.back();
        frame.promise().run = this;
        frame.resume();
        if (ended || !frame.done()) continue;
        if (frame.promise().exception) {
            try {
                std::rethrow_exception(frame.promise().exception);
            } catch (...) {
                NoteFailure(keepAlive, owner);
            }
            // Leaves `waiting` at `No`, so `Finish` below ends the run together with all frames
            // that awaited this one.
            break;
        }
        frame.destroy();
        frames.pop_back();
    }
    steppingRuns->pop_back();
    stepping = false;
    if (ended) return DestroyFrames();
    if (waiting == Waiting::No) return Finish();
    since = Clock::FrameNumber();
    waitingRuns->push_back(keepAlive);
}

void SequenceRun::Finish() {
    // Allows repeated calls: the owner's count must go down only once per run.
    if (ended) return;
    ended = true;
    if (owner) owner->sequences--;
    owner = nullptr;
    if (!stepping) DestroyFrames();
}

void SequenceRun::Stop() {
    Finish();
}

void SequenceRun::DestroyFrames() {
    while (!frames.empty()) {
        const Sequence::Frame frame = frames.back();
        frames.pop_back();
        frame.destroy();
    }
}

SequenceRun::~SequenceRun() {
    DestroyFrames();
}

void SequenceRun::StopAll(Component* owner) {
    if (owner->sequences == 0) return;
    for (size_t i = 0; i < waitingRuns->size(); i++)
        if (const auto run = (*waitingRuns)[i]; run && run->owner == owner) run->Stop();
    // A running sequence isn't found in `waitingRuns`, because `Resume` clears its entry before
    // the step.
    for (size_t i = 0; i < steppingRuns->size(); i++)
        if ((*steppingRuns)[i]->owner == owner) (*steppingRuns)[i]->Stop();
}

double SequenceRun::Now() const {
    return owner ? Clock::Time() : Clock::RealTime();
}

bool SequenceRun::IsOver() const {
    // A wait that began in frame 100 can end in frame 101 at the earliest.
    if (since >= Clock::FrameNumber()) return false;
    switch (waiting) {
        case Waiting::Time:
            return Now() >= due - 1e-6;
        case Waiting::Condition:
            return condition();
        default:
            return waiting == Waiting::Frame;
    }
}

void SequenceRun::Resume(bool (SequenceRun::*isOver)() const) {
    // Waits that begin during this pass are added behind `count` and left for a later one. Handled
    // entries become null and are erased at the end, so that the indices stay valid.
    const size_t count = waitingRuns->size();
    for (size_t i = 0; i < count; i++) {
        const std::shared_ptr<SequenceRun> run = (*waitingRuns)[i];
        if (!run) continue;
        try {
            // Ended runs go on and lose their entry; a paused one keeps it, and its condition
            // isn't asked.
            if (!run->ended && (run->pausedAt >= 0 || !(run.get()->*isOver)())) continue;
        } catch (...) {  // thrown by the condition for which the sequence waits
            // Comes before `Finish`, which clears the owner named in the log.
            NoteFailure(run, run->owner);
            run->Finish();
        }
        (*waitingRuns)[i] = nullptr;
        if (!run->ended) run->Step();
    }
    std::erase(*waitingRuns, nullptr);
}

void SequenceRun::ResumeWaiting() {
    Resume(&SequenceRun::IsOver);
}
void SequenceRun::ResumeAtEndOfFrame() {
    Resume(&SequenceRun::IsAtEndOfFrame);
}

bool SequenceHandle::IsRunning() const {
    return run && !run->ended;
}

void SequenceHandle::Stop() {
    if (run) run->Stop();
}

void SequenceHandle::SetPaused(bool paused) {
    if (!IsRunning() || paused == (run->pausedAt >= 0)) return;
    // Paused at 10 and continued at 14, a wait due at 12 is now due at 16.
    if (!paused) run->due += run->Now() - run->pausedAt;
    run->pausedAt = paused ? run->Now() : -1;
}

SequenceHandle StartTask(Sequence sequence) {
    return SequenceRun::Start(nullptr, std::move(sequence));
}
