// A result that becomes available once, such as that of a service's start. Sequences can wait for it:
//
//     PerRun<Signal<bool>> isReady;
//     const Signal<bool> ready = co_await *isReady;
//
// Waiting sequences are resumed by the frame loop, never inside `Complete`. A sequence that waits for a completed
// signal goes on immediately. Copies share their state.
#pragma once

#include <memory>
#include <optional>
#include <utility>

template <class T>
class Signal {
public:
    // Only the first call has an effect.
    void Complete(T result) {
        if (!IsDone()) *value = std::move(result);
    }
    bool IsDone() const { return value->has_value(); }
    const T& Result() const { return value->value(); }  // call it only when `IsDone()`

private:
    std::shared_ptr<std::optional<T>> value = std::make_shared<std::optional<T>>();
};
