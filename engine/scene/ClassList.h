// A list of component classes and interfaces. It tells whether an object has a component of any of them.
#pragma once

#include <algorithm>
#include <vector>

#include "engine/scene/SceneObject.h"

class ClassList {
public:
    template <class T>
    void Add() {
        if (std::ranges::find(classes, &FindAny<T>) == classes.end()) classes.push_back(&FindAny<T>);
    }
    bool IsEmpty() const { return classes.empty(); }
    // Whether the object itself, not one of its parents or children, has a component of a listed class.
    bool IsCarriedBy(const SceneObject& object) const {
        return std::ranges::any_of(classes, [&](Finder find) { return find(object); });
    }

private:
    using Finder = bool (*)(const SceneObject&);
    template <class T>
    static bool FindAny(const SceneObject& object) {
        return object.Get<T>() != nullptr;
    }

    std::vector<Finder> classes;
};
