// Something that others may want to hear of: `Event<int> OnCoinsChanged;`. Raising calls those who listened when it
// began, in the order in which they came; they may add, remove and raise from inside. A handler goes with its owner.
#pragma once

#include <algorithm>
#include <functional>
#include <memory>
#include <vector>

#include "engine/scene/Ref.h"

// Logs what a handler threw, so that the others still run. `place` says whose it was.
void LogHandlerException(std::string_view place);

template <class... Args>
class Event {
public:
    using Function = std::function<void(Args...)>;

    Event() = default;
    // A copied object begins without listeners: they were added by code.
    Event(const Event&) {}
    Event& operator=(const Event&) {
        handlers.clear();
        return *this;
    }
    Event(Event&&) = default;
    Event& operator=(Event&&) = default;

    // Returns a number that removes just this handler.
    int Add(Referable* owner, Function function) {
        handlers.push_back(std::make_shared<Handler>(Handler{++last, owner, owner != nullptr, std::move(function)}));
        return last;
    }
    template <class Owner, class Base>
    int Add(Owner* owner, void (Base::*method)(Args...)) {
        return Add(static_cast<Referable*>(owner), [owner, method](Args... args) { (owner->*method)(args...); });
    }
    // For static services, which live as long as the run.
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
