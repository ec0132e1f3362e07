// A variable that outlives scenes but not the run: `PerRun<int> coins{10};` Every fresh run of the game in this process
// finds it as it was declared. All static state of the program is kept this way, so that a test can start the game as
// often as it likes.
#pragma once

#include <functional>
#include <memory>
#include <new>
#include <utility>

class PerRunBase {
public:
    // Gives every variable of this kind its first value again, the youngest first. Those that own threads end them
    // before any variable changes, since threads read other variables too.
    static void ResetAll();
    // For whoever starts a thread: ends it before the process does away with what it uses.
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

// A type that runs threads has a method `EndThreads`.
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
    // Raises an event that is kept this way, as if it were a plain field.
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
            // The old value goes last: what it destroys may look at this variable.
            [[maybe_unused]] T old = std::move(value);
            MakeAnew();
        } else {
            MakeAnew();
        }
    }

    // In its place, not by assignment: an event keeps its listeners when another one is assigned to it.
    void MakeAnew() {
        std::destroy_at(&value);
        new (&value) T(make());
    }

    std::function<T()> make;
    T value;
};
