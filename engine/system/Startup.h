// Starts the game's services in a fixed order. `main` passes a function to `Startup::Use` that lists them, for example:
//
//     void Services() {
//         Startup::BeforeFirstScene(DebugConsole::CaptureLogs);
//         Startup::AfterFirstScene(PlayTime::Begin);
//     }
#pragma once

#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/system/Names.h"
#include "engine/system/PerRun.h"

class Startup {
public:
    static void Use(void (*services)());

    static void BeforeFirstScene(std::function<void()> call);
    static void AfterFirstScene(std::function<void()> call);

    // The program calls `Begin` when it starts, and `FirstSceneIsThere` when the first scene has loaded. Each runs the
    // functions that were registered for this moment. An exception in one of them is only logged.
    static void Begin();
    static void FirstSceneIsThere();
};

// A registry of classes with a common base, for code that creates them without including them.
template <class Kind>
class Offers {
public:
    template <class T>
    static void Add(std::string_view name = NameOfClass<T>()) {
        classes->push_back({std::string(name), [] { return std::unique_ptr<Kind>(new T); }});
    }

    // Null if no class of this name is registered.
    static std::unique_ptr<Kind> Make(std::string_view name) {
        for (const Class& each : *classes)
            if (each.name == name) return each.make();
        return nullptr;
    }

    // Creates one object of each registered class, in the order of registration.
    static std::vector<std::unique_ptr<Kind>> MakeAll() {
        std::vector<std::unique_ptr<Kind>> all;
        for (const Class& each : *classes) all.push_back(each.make());
        return all;
    }

private:
    struct Class {
        std::string name;
        std::unique_ptr<Kind> (*make)();
    };
    inline static PerRun<std::vector<Class>> classes;
};
