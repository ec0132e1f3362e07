// Trees that copies are made of, by their path in templates/: `Template::Find("Toys/Swing")->Copy()`. They may be read
// without being copied, since their components hold the authored values; nothing in them ever runs.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/scene/SceneObject.h"

class Template {
public:
    static SceneObject* Find(std::string_view path);  // none when missing
    template <class T>
    static T* Find(std::string_view path) {
        SceneObject* found = Find(path);
        return found ? found->Get<T>() : nullptr;
    }
    static std::vector<SceneObject*> FindAll(std::string_view folder);
    // Those to which nobody refers any more.
    static void ReleaseUnused();
};
