// Prefabricated objects from the files in `templates/`. `Template::Find("Toys/Swing")->Copy()` creates an object from a
// template. The template itself isn't part of any scene: its fields can be read, but its components never start.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/scene/SceneObject.h"

class Template {
public:
    static SceneObject* Find(std::string_view path);  // null if the file is missing
    template <class T>
    static T* Find(std::string_view path) {
        SceneObject* found = Find(path);
        return found ? found->Get<T>() : nullptr;
    }
    static std::vector<SceneObject*> FindAll(std::string_view folder);
    // Frees the templates to which no Ref points.
    static void ReleaseUnused();
};
