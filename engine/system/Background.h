// Work that would hold up the frame, such as files, runs on other threads and hands back its result.
//
//     Work<std::string> reading = Background::Run(path, [path] { return Files::Read(path); });
//     reading.Then([](Work<std::string>& text) { ... });     // on the main thread, in a later frame
#pragma once

#include <condition_variable>
#include <exception>
#include <functional>
#include <memory>
#include <mutex>
#include <optional>
#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

// What an asker and the one who does the work know of it together.
class WorkState : public std::enable_shared_from_this<WorkState> {
public:
    virtual ~WorkState() = default;

    // Once, from any thread, when the work is over.
    void End(std::exception_ptr reason = nullptr);
    // The run ends first: whoever waits is let go, and nobody is told.
    void Abandon();

    bool IsDone() const { return noticed; }
    void Wait();
    // The callback is handed this state, so that it need not hold what holds it.
    using Callback = std::function<void(std::shared_ptr<WorkState>)>;
    void Then(Callback callback);
    std::exception_ptr Failure() const { return failure; }

private:
    void Notice();

    std::mutex lock;
    std::condition_variable over;
    bool ended = false;
    bool noticed = false;  // The main thread's own view, so that it changes between frames only.
    std::exception_ptr failure;
    std::vector<Callback> callbacks;
};

// A handle on a piece of work and its result, for the main thread. Copies are handles on the same work; dropping them
// all changes nothing for the work.
template <class T>
class Work {
public:
    struct State : WorkState {
        std::conditional_t<std::is_void_v<T>, std::optional<bool>, std::optional<T>> result;
    };

    Work() = default;
    explicit Work(std::shared_ptr<State> state) : state(std::move(state)) {}

    explicit operator bool() const { return state != nullptr; }

    // Turns true at the start of a frame, never within one.
    bool IsDone() const { return state && state->IsDone(); }
    // Ask these once it is done.
    bool HasFailed() const { return state->Failure() != nullptr; }
    std::string Error() const;
    // Throws what the work threw.
    decltype(auto) Result() const {
        if (state->Failure()) std::rethrow_exception(state->Failure());
        if constexpr (!std::is_void_v<T>) return (*state->result);
    }

    // Holds up the caller until the work is over.
    decltype(auto) Wait() const {
        state->Wait();
        return Result();
    }

    // Called with this handle when the work is done, at the start of a frame.
    const Work& Then(std::function<void(const Work&)> callback) const {
        state->Then([callback = std::move(callback)](std::shared_ptr<WorkState> self) {
            callback(Work(std::static_pointer_cast<State>(std::move(self))));
        });
        return *this;
    }

private:
    std::shared_ptr<State> state;
};

class Background {
public:
    // Work under one key runs in the order of asking, one piece at a time; different keys run side by side.
    template <class F>
    static auto Run(std::string key, F work) -> Work<std::invoke_result_t<F>> {
        using T = std::invoke_result_t<F>;
        auto state = std::make_shared<typename Work<T>::State>();
        Queue(std::move(key), [state, work = std::move(work)]() mutable {
            try {
                if constexpr (std::is_void_v<T>) {
                    work();
                } else {
                    state->result.emplace(work());
                }
                state->End();
            } catch (...) {
                state->End(std::current_exception());
            }
        });
        return Work<T>(state);
    }

    static bool IsIdle(std::string_view key);
    // Hold up the caller until everything that was asked for is over.
    static void WaitFor(std::string_view key);
    static void WaitForAll();

    // Whether any work or request is under way. A run on a simulated clock waits for it between frames.
    static bool IsBusy();

private:
    static void Queue(std::string key, std::function<void()> work);
};

// Something outside that the game waits for, such as a request, counts as busy while this lives.
class UnderWay {
public:
    UnderWay();
    ~UnderWay();
    UnderWay(const UnderWay&) = delete;
};

// The message of a failure that was caught as "anything".
std::string Describe(std::exception_ptr failure);

template <class T>
std::string Work<T>::Error() const {
    return Describe(state->Failure());
}
