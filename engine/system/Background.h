// Runs slow work, such as reading files, on other threads, so that it doesn't delay the frame.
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

// The state of one piece of work, shared by the handles and the thread that does the work.
class WorkState : public std::enable_shared_from_this<WorkState> {
public:
    virtual ~WorkState() = default;

    // Marks the work as finished, from any thread. Call it once.
    void End(std::exception_ptr reason = nullptr);
    // For work that can't be finished because the game quits: marks it as failed and releases the threads that wait for
    // it, but doesn't call the callbacks.
    void Abandon();

    bool IsDone() const { return noticed; }
    void Wait();
    // The callback receives the state as a parameter. If it captured the state instead, the two would keep each other
    // alive.
    using Callback = std::function<void(std::shared_ptr<WorkState>)>;
    void Then(Callback callback);
    std::exception_ptr Failure() const { return failure; }

private:
    void Notice();

    std::mutex lock;
    std::condition_variable over;
    bool ended = false;
    bool noticed = false;  // like `ended`, but only changes on the main thread, between frames
    std::exception_ptr failure;
    std::vector<Callback> callbacks;
};

// A handle to background work and its result, for the main thread. Copies refer to the same work. The work goes on when
// all handles are gone.
template <class T>
class Work {
public:
    struct State : WorkState {
        std::conditional_t<std::is_void_v<T>, std::optional<bool>, std::optional<T>> result;
    };

    Work() = default;
    explicit Work(std::shared_ptr<State> state) : state(std::move(state)) {}

    explicit operator bool() const { return state != nullptr; }

    // Becomes true only at the start of a frame.
    bool IsDone() const { return state && state->IsDone(); }
    // Call `HasFailed` and `Result` only when the work is done.
    bool HasFailed() const { return state->Failure() != nullptr; }
    std::string Error() const;
    // Rethrows the exception if the work threw one.
    decltype(auto) Result() const {
        if (state->Failure()) std::rethrow_exception(state->Failure());
        if constexpr (!std::is_void_v<T>) return (*state->result);
    }

    // Blocks until the work is done.
    decltype(auto) Wait() const {
        state->Wait();
        return Result();
    }

    // Calls the function when the work has finished, at the start of the next frame, and passes it this handle.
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
    // Runs work on another thread. Work with the same key runs one after the other in the order of the calls; different
    // keys run in parallel.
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
    // Blocks until all work with this key that was started before is done. `WaitForAll` does the same for all keys.
    static void WaitFor(std::string_view key);
    static void WaitForAll();

    // Whether any work or HTTP request is running.
    static bool IsBusy();

private:
    static void Queue(std::string key, std::function<void()> work);
};

// While an instance exists, `Background::IsBusy` returns true. For work that runs elsewhere, such as an HTTP request.
class UnderWay {
public:
    UnderWay();
    ~UnderWay();
    UnderWay(const UnderWay&) = delete;
};

// The message of an exception of any type.
std::string Describe(std::exception_ptr failure);

template <class T>
std::string Work<T>::Error() const {
    return Describe(state->Failure());
}
