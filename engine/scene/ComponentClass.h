// What the runtime knows of a component class: its name, how to make one, its fields and operations, and which handlers
// it overrides, so that only those are visited. Every class with an AUTHORED line is known before `main` begins; there
// is no list to keep.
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

// Describing a class is most of what it costs to compile, so only the unit that holds its file does it. The build names
// the files of each unit, as "pets/Egg.h pets/Egg.cpp"; a file that is compiled alone describes all that it sees.
#ifndef UNIT_FILES
#define UNIT_FILES ""
#endif

// Those that are called each frame come first: each has its own list of components.
enum class Handler : uint8_t { FixedUpdate, Update, Animate, LateUpdate, Start, Pause, Focus, Quit };
inline constexpr int FRAME_HANDLERS = 4;

class ComponentClass {
public:
    std::string_view name;  // with its namespace
    int number = 0;
    unsigned overrides = 0;                          // one bit for each Handler
    std::unique_ptr<Component> (*make)() = nullptr;  // none for an abstract class
    void (*visitFields)(Component&, FieldVisitor&) = nullptr;
    void (*visitOperations)(Component&, OperationVisitor&) = nullptr;
    std::vector<Component*> instances;  // those that live in scenes, shown or hidden, in no order

    bool Overrides(Handler handler) const { return overrides >> int(handler) & 1; }

    // Returns its place among the instances.
    int AddInstance(Component* component) {
        if (instances.empty()) arrivals++;
        instances.push_back(component);
        return int(instances.size()) - 1;
    }
    // Grows whenever a class that had no instance gets one.
    static inline int64_t arrivals = 0;

    static ComponentClass* Find(std::string_view name);
    static const std::vector<ComponentClass*>& All();

    template <class T>
    static ComponentClass& Of() {
        return *registered<T>;
    }

    // --- For AUTHORED
    // Tells the files of two classes apart; 0 for a file that another unit holds.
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
    // Stops the program where two classes have one name: the linker has already made one of them.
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
