// Lists the services that start together with the game, in the order of their start. `main` passes a function such as
// this one to `Use`, and each start of the game within the process calls it again:
//
//     void Services() {
//         Startup::BeforeFirstScene(DebugConsole::CaptureLogs);
//         Startup::AfterFirstScene(PlayTime::Begin);
//         Offers<SelfTest>::Add<AdsSelfTest>();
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

    // Called by the program: `Begin` calls the function passed to `Use`, then everything listed with
    // `BeforeFirstScene`; `FirstSceneIsThere` calls what was listed with `AfterFirstScene`. If one call throws, the
    // exception is logged and the next one follows.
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
