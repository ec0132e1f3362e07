// A value that raises an event when it changes: `Observable<int> level = 1;`.
#pragma once

#include "engine/scene/Event.h"

namespace Harbleck::Utils {

template <class T>
class Observable {
public:
    Observable(T value = {}) : value(std::move(value)) {}

    const T& Value() const { return value; }
    // Doesn't raise the event if the new value equals the old one.
    void SetValue(T newValue) {
        if (value == newValue) return;
        value = std::move(newValue);
        OnValueChanged(value);
    }

    Event<const T&> OnValueChanged;

private:
    T value;
};

}  // namespace Harbleck::Utils
