// A list of handlers that are called together: `Event<int> OnCoinsChanged;`. Raising it calls a snapshot of the
// handlers in the order in which they were added, so a handler may add and remove handlers or raise the event again. A
// handler is removed when its owner is destroyed.
#pragma once

#include <algorithm>
#include <functional>
#include <memory>
#include <vector>

#include "engine/scene/Ref.h"

// Logs the exception that is being handled. Call it in a `catch` block, so that the remaining handlers still run.
// `place` names the object whose handler has thrown.
void LogHandlerException(std::string_view place);

template <class... Args>
class Event {
public:
    using Function = std::function<void(Args...)>;

    Event() = default;
    // Copying an object doesn't copy its handlers, since code has added them for the original.
    Event(const Event&) {}
    Event& operator=(const Event&) {
        handlers.clear();
        return *this;
    }
    Event(Event&&) = default;
    Event& operator=(Event&&) = default;

    // Adds a handler that is removed when its owner is destroyed. Returns a number for `Remove`.
    int Add(Referable* owner, Function function) {
        handlers.push_back(std::make_shared<Handler>(Handler{++last, owner, owner != nullptr, std::move(function)}));
        return last;
    }
    template <class Owner, class Base>
    int Add(Owner* owner, void (Base::*method)(Args...)) {
        return Add(static_cast<Referable*>(owner), [owner, method](Args... args) { (owner->*method)(args...); });
    }
    // Adds a handler without an owner, for static services that are never destroyed while the game runs.
    int Add(Function function) { return Add(nullptr, std::move(function)); }

    void Remove(const Referable* owner) {
        std::erase_if(handlers, [&](const auto& handler) { return handler->owned && handler->owner == owner; });
    }
    void Remove(int number) {
        std::erase_if(handlers, [&](const auto& handler) { return handler->number == number; });
    }
    void Clear() { handlers.clear(); }
    bool HasHandlers() const { return !handlers.empty(); }

    void operator()(Args... args) {
        if (handlers.empty()) return;
        const auto snapshot = handlers;
        for (const auto& handler : snapshot) {
            if (handler->owned && !handler->owner) continue;
            try {
                handler->function(args...);
            } catch (...) {
                LogHandlerException("an event");
            }
        }
        std::erase_if(handlers, [](const auto& handler) { return handler->owned && !handler->owner; });
    }

private:
    struct Handler {
        int number;
        Ref<Referable> owner;
        bool owned;
        Function function;
    };
    std::vector<std::shared_ptr<Handler>> handlers;
    int last = 0;
};
