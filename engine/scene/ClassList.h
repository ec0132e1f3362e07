// Component classes and interfaces that code keeps in a list, to ask later whether an object carries any of them.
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
    // The object itself, not its parents or children.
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
