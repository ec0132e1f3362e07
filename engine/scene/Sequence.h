// A coroutine for steps that follow each other over time:
//
//     Sequence Opening() {
//         Tween::Alpha(lamp, 1, 0.3f);
//         co_await 0.5;                              // game seconds; zero or less waits for the next frame
//         co_await Until([this] { return isLit; });  // or NextFrame(), EndOfFrame(), a Sequence or its handle
//         const Work<HttpAnswer> work = co_await Http::Send(HttpRequest::Get(url));
//     }
//
// A component starts it with `Start(Opening())`. It ends without notice when the component's object is hidden or
// destroyed. Take parameters by value, and write member functions instead of lambdas with captures: the coroutine
// outlives the call, but references and captures don't.
#pragma once

#include <concepts>
#include <coroutine>
#include <exception>
#include <functional>
#include <memory>
#include <utility>
#include <vector>

class Component;
class SequenceRun;

struct NextFrame {};
struct EndOfFrame {};
struct Until {
    template <std::predicate F>
    explicit Until(F&& condition) : condition(std::forward<F>(condition)) {
        static_assert(std::is_lvalue_reference_v<F> || std::is_trivially_destructible_v<F>,
                      "g++ 12 destroys twice what a lambda inside a co_await has captured: name the lambda first");
    }
    std::function<bool()> condition;
};

// A handle to a started sequence. The handle may still be used after the sequence has ended.
class SequenceHandle {
public:
    bool IsRunning() const;
    void Stop();
    // A paused sequence doesn't continue. If it is waiting for some seconds, the pause prolongs the wait.
    void SetPaused(bool paused);

private:
    friend class SequenceRun;
    friend class Sequence;
    std::shared_ptr<SequenceRun> run;
};

// Anything with an `IsDone()`, such as background work or an HTTP request. A sequence can wait for it with `co_await`.
template <class T>
concept Finishable = requires(const T& task) {
    { task.IsDone() } -> std::same_as<bool>;
};

class [[nodiscard]] Sequence {
public:
    struct promise_type;
    using Frame = std::coroutine_handle<promise_type>;

    explicit Sequence(Frame frame) : frame(frame) {}
    Sequence(Sequence&& other) noexcept : frame(std::exchange(other.frame, nullptr)) {}
    ~Sequence() {
        if (frame) frame.destroy();
    }
    Frame Release() { return std::exchange(frame, nullptr); }

private:
    struct Wait {
        bool ready;
        bool await_ready() const { return ready; }
        void await_suspend(Frame) const {}
        void await_resume() const {}
    };
    template <class T>
    struct WaitFor : Wait {
        T task;
        T await_resume() const { return task; }
    };

public:
    struct promise_type {
        SequenceRun* run = nullptr;
        std::exception_ptr exception;

        Sequence get_return_object() { return Sequence(Frame::from_promise(*this)); }
        std::suspend_always initial_suspend() { return {}; }
        std::suspend_always final_suspend() noexcept { return {}; }
        void return_void() {}
        void unhandled_exception() { exception = std::current_exception(); }

        Wait await_transform(double seconds);
        Wait await_transform(NextFrame);
        Wait await_transform(EndOfFrame);
        Wait await_transform(Until until);
        Wait await_transform(Sequence sequence);
        Wait await_transform(SequenceHandle other);
        template <Finishable T>
        WaitFor<T> await_transform(T task) {
            const auto isDone = [task] { return task.IsDone(); };
            return {await_transform(Until(isDone)), task};
        }
    };

private:
    Frame frame;
};

// A started sequence, together with the sequences that it awaits.
class SequenceRun : public std::enable_shared_from_this<SequenceRun> {
public:
    // Without an owner the sequence is a task: it waits in real time and survives scene changes.
    static SequenceHandle Start(Component* owner, Sequence sequence);
    static void StopAll(Component* owner);

    // Called by the frame loop: resumes all sequences whose wait is over.
    static void ResumeWaiting();
    static void ResumeAtEndOfFrame();

    ~SequenceRun();

private:
    friend struct Sequence::promise_type;
    friend class SequenceHandle;
    enum class Waiting { No, Time, Frame, Condition, EndOfFrame };

    void Step();
    void Stop();
    void Finish();
    void DestroyFrames();
    bool IsOver() const;
    bool IsAtEndOfFrame() const { return waiting == Waiting::EndOfFrame; }
    static void Resume(bool (SequenceRun::*isOver)() const);
    double Now() const;

    Component* owner = nullptr;
    std::vector<Sequence::Frame> frames;  // the last one is running, each of the others awaits the next
    Waiting waiting = Waiting::No;
    double due = 0;
    double pausedAt = -1;
    int64_t since = 0;  // number of the frame in which the wait began
    std::function<bool()> condition;
    bool stepping = false, ended = false;
};

// Starts a sequence without an owner. It waits in real time, survives scene changes, and runs on the main thread.
SequenceHandle StartTask(Sequence sequence);
