// Run-time type information of a component class: its name, its factory, its fields and operations, and which handlers
// it overrides, so that the frame loop calls only those. AUTHORED registers each class before `main` begins.
#pragma once

#include <cstdint>
#include <memory>
#include <string_view>
#include <type_traits>
#include <vector>

#include "engine/system/Names.h"

class Component;
class FieldVisitor;
class OperationVisitor;

// The files that the build compiles together, such as "pets/Egg.h pets/Egg.cpp". Only component classes in these files
// are registered, which saves compile time. If the list is empty, all component classes are registered.
#ifndef UNIT_FILES
#define UNIT_FILES ""
#endif

// `FixedUpdate` to `LateUpdate` are called in each frame. For each of them, `Lives` keeps a list of the components that
// override it.
enum class Handler : uint8_t { FixedUpdate, Update, Animate, LateUpdate, Start, Pause, Focus, Quit };
inline constexpr int FRAME_HANDLERS = 4;

class ComponentClass {
public:
    std::string_view name;  // includes its namespace
    int number = 0;
    unsigned overrides = 0;                          // one bit for each overridden `Handler`
    std::unique_ptr<Component> (*make)() = nullptr;  // null for an abstract class
    void (*visitFields)(Component&, FieldVisitor&) = nullptr;
    void (*visitOperations)(Component&, OperationVisitor&) = nullptr;
    std::vector<Component*> instances;  // all instances in scenes, visible or not, unsorted

    bool Overrides(Handler handler) const { return overrides >> int(handler) & 1; }

    // Returns the component's index in `instances`.
    int AddInstance(Component* component) {
        if (instances.empty()) arrivals++;
        instances.push_back(component);
        return int(instances.size()) - 1;
    }
    // Increases whenever a class without instances gets one. `Scene` then renews its cached lists of classes.
    static inline int64_t arrivals = 0;

    static ComponentClass* Find(std::string_view name);
    static const std::vector<ComponentClass*>& All();

    template <class T>
    static ComponentClass& Of() {
        return *registered<T>;
    }

    // --- For AUTHORED
    // Returns a hash of the file's name, by which `Claim` detects two classes of the same name. Returns 0 if another
    // compilation unit registers the class: `file` is then missing in `unitFiles`, the list of this unit's files.
    static constexpr size_t Origin(std::string_view file, std::string_view unitFiles) {
        file.remove_prefix(file.rfind('/', file.rfind('/') - 1) + 1);
        if (!unitFiles.empty() && unitFiles.find(file) == unitFiles.npos) return 0;
        size_t hash = 0;
        for (const char letter : file) hash = hash * 31 + letter;
        return hash | 1;
    }
    template <class T, size_t ORIGIN>
    static const bool enrolled;

private:
    template <class T>
    static ComponentClass* const registered;

    static ComponentClass* Register(ComponentClass description);
    // Ends the program with an error if two classes have the same name: the linker would silently keep only one of
    // them.
    static bool Claim(const ComponentClass& kind, size_t origin, const char* file);

    template <class T, size_t ORIGIN>
    static bool Enrol() {
        constexpr const char* file = T::SourceFile();
        if constexpr (ORIGIN != 0) return Claim(*Describe<T>(), ORIGIN, file);
        return false;
    }

    template <class T>
    static ComponentClass* Describe() {
        static ComponentClass* kind = nullptr;
        if (kind) return kind;
        ComponentClass description;
        description.name = NameOfClass<T>();
        description.overrides = T::template OverriddenHandlers<T>();
        description.visitFields = [](Component& self, FieldVisitor& v) { static_cast<T&>(self).ListFields(v); };
        description.visitOperations = [](Component& self, OperationVisitor& v) {
            static_cast<T&>(self).ListOperations(v);
        };
        if constexpr (!std::is_abstract_v<T>)
            description.make = [] {
                std::unique_ptr<Component> made(new T());
                Adopt(*made, *kind);
                return made;
            };
        return kind = Register(std::move(description));
    }
    static void Adopt(Component& made, ComponentClass& kind);
};

template <class T>
ComponentClass* const ComponentClass::registered = ComponentClass::Describe<T>();
template <class T, size_t ORIGIN>
const bool ComponentClass::enrolled = ComponentClass::Enrol<T, ORIGIN>();
