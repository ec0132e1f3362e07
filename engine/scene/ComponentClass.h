// What the runtime knows of a component class: its name, how to make one, and which handlers it overrides, so that only
// those are visited. Every class with an AUTHORED line is known before `main` begins; there is no list to keep.
#pragma once

#include <cstdint>
#include <memory>
#include <string_view>
#include <type_traits>
#include <typeindex>
#include <vector>

#include "engine/system/Names.h"

class Component;

// Those that are called each frame come first: each has its own list of components.
enum class Handler : uint8_t { FixedUpdate, Update, Animate, LateUpdate, Start, Pause, Focus, Quit };
inline constexpr int FRAME_HANDLERS = 4;

class ComponentClass {
public:
    std::string_view name;
    int number = 0;
    unsigned overrides = 0;                          // one bit for each Handler
    std::unique_ptr<Component> (*make)() = nullptr;  // none for an abstract class
    std::vector<Component*> instances;               // those that live in scenes, shown or hidden, in no order

    bool Overrides(Handler handler) const { return overrides >> int(handler) & 1; }

    static ComponentClass* Find(std::string_view name);
    static const std::vector<ComponentClass*>& All();

    template <class T>
    static ComponentClass& Of() {
        return *registered<T>;
    }
    template <class T>
    static ComponentClass* const registered;

private:
    static ComponentClass* Register(ComponentClass description);

    template <class T>
    static ComponentClass* Describe() {
        ComponentClass description;
        description.name = NameOfClass<T>();
        description.overrides = T::template OverriddenHandlers<T>();
        if constexpr (!std::is_abstract_v<T>)
            description.make = []() -> std::unique_ptr<Component> { return std::make_unique<T>(); };
        return Register(std::move(description));
    }
};

template <class T>
ComponentClass* const ComponentClass::registered = ComponentClass::Describe<T>();
