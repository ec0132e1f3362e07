// A static variable that is reset when the game starts again in the same process: `PerRun<int> coins{10};`. All static
// state must be declared this way, so that tests can start the game repeatedly.
#pragma once

#include <functional>
#include <memory>
#include <new>
#include <utility>

class PerRunBase {
public:
    // Resets all `PerRun` variables to their initial values, the last declared first. Variables that own threads end
    // them before anything is reset, since the threads may use other variables.
    static void ResetAll();
    // For classes that start threads: ends the threads at exit, before the static objects that they use are destroyed.
    static void EndThreadsAtExit();

protected:
    PerRunBase();
    virtual ~PerRunBase();
    PerRunBase(const PerRunBase&) = delete;
    virtual void EndThreads() = 0;
    virtual void Reset() = 0;

private:
    static void EndAllThreads();

    PerRunBase* previous;
    PerRunBase* next = nullptr;
};

// A variable of type T that `ResetAll` resets. If T starts threads, it must have a method `EndThreads`, which ends them
// before the reset.
template <class T>
class PerRun : public PerRunBase {
public:
    PerRun() : make([] { return T(); }), value(make()) {}
    template <class... Args>
    requires(sizeof...(Args) > 0) explicit PerRun(Args... args) : make([=] { return T(args...); }), value(make()) {}

    T& operator*() { return value; }
    T* operator->() { return &value; }
    operator T&() { return value; }
    T& operator=(T other) { return value = std::move(other); }
    // Raises the event of a `PerRun<Event<...>>`.
    template <class... Args>
    void operator()(Args&&... args) {
        value(std::forward<Args>(args)...);
    }

private:
    void EndThreads() override {
        if constexpr (requires { value.EndThreads(); }) value.EndThreads();
    }

    void Reset() override {
        if constexpr (std::is_move_constructible_v<T>) {
            // Construct the new value before destroying the old one, whose destructor may use this variable.
            [[maybe_unused]] T old = std::move(value);
            MakeAnew();
        } else {
            MakeAnew();
        }
    }

    // Constructs the value anew, because an assignment doesn't reset every type: an event keeps its handlers.
    void MakeAnew() {
        std::destroy_at(&value);
        new (&value) T(make());
    }

    std::function<T()> make;
    T value;
};
