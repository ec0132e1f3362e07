// Something that happens once, such as the start of a service. Sequences and tasks may wait for it before and after:
//
//     PerRun<Signal<bool>> isReady;
//     const Signal<bool> ready = co_await *isReady;
//
// Who waits goes on later, when it is the turn of the sequences, never inside `Complete`; who comes afterwards doesn't
// wait. Copies are the same signal.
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
