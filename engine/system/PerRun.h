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
    // Gives every variable of this kind its first value again, the youngest first.
    static void ResetAll();

protected:
    PerRunBase();
    virtual ~PerRunBase();
    PerRunBase(const PerRunBase&) = delete;
    virtual void Reset() = 0;

private:
    PerRunBase* previous;
    PerRunBase* next = nullptr;
};

template <class T>
class PerRun : public PerRunBase {
public:
    template <class... Args>
    explicit PerRun(Args... args) : make([=] { return T(args...); }), value(make()) {}

    T& operator*() { return value; }
    T* operator->() { return &value; }
    operator T&() { return value; }
    T& operator=(T other) { return value = std::move(other); }

private:
    // Made anew in its place: some values, such as events, keep what they have when another one is assigned to them.
    void Reset() override {
        std::destroy_at(&value);
        new (&value) T(make());
    }

    std::function<T()> make;
    T value;
};
