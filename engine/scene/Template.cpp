/*
 * Loads templates from the "templates/" folder when they are first requested and keeps them in a
 * map by name. `Find` answers from the map or reads the file, and keeps track of the files being
 * read in case one leads back to itself. `ReleaseUnused` destroys templates to which nothing
 * outside their own tree refers.
 */
#include "engine/scene/Template.h"

#include <algorithm>
#include <map>

#include "engine/scene/Assets.h"
#include "engine/scene/TreeReader.h"
#include "engine/system/Log.h"
#include "engine/system/PerRun.h"

static PerRun<std::map<std::string, SceneObject*, std::less<>>> templates;
static PerRun<std::vector<std::string>> filesBeingRead;

// A template may refer to itself, so it is registered before its references are resolved.
static SceneObject* Read(const std::string& name, const std::string& file) {
    try {
        TreeReader reader(Assets::ReadText(file), file);
        reader.ReadNextObject();
        // A reference into a `std::map` stays valid while nested reads add other entries.
        SceneObject*& known = (*templates)[name];
        known = reader.FirstObject();
        try {
            return known = reader.Finish();
        } catch (...) {
            // Removes the half-read template, so that a later `Find` doesn't return it.
            templates->erase(name);
            throw;
        }
    } catch (const ContentError& error) {
        Log::Error(error.what());
        return nullptr;
    }
}

SceneObject* Template::Find(std::string_view path) {
    if (const auto found = templates->find(path); found != templates->end()) return found->second;
    const std::string name(path), file = "templates/" + name + ".json";
    if (!Assets::Exists(file)) return nullptr;
    // Reached only while the file's first object isn't registered yet; afterwards the map answers.
    if (std::ranges::count(*filesBeingRead, file)) {
        Log::Error(file + ": the template contains itself");
        return nullptr;
    }
    struct Reading {
        explicit Reading(const std::string& file) { filesBeingRead->push_back(file); }
        ~Reading() { filesBeingRead->pop_back(); }
    } reading(file);
    return Read(name, file);
}

std::vector<SceneObject*> Template::FindAll(std::string_view folder) {
    std::vector<SceneObject*> found;
    for (const std::string& path : Assets::Names("templates", folder))
        if (SceneObject* one = Find(path)) found.push_back(one);
    return found;
}

// Counts the references that point into this tree from outside.
static int ReferencesFromOutside(SceneObject& tree) {
    int count = tree.References();
    for (Component* component : tree.Components()) {
        count += component->References();
        const auto countInner = [&](Referable* target) {
            const auto* other = dynamic_cast<const Component*>(target);
            const auto* object = other ? other->Object() : dynamic_cast<const SceneObject*>(target);
            // The recursion passes subtrees, but a reference to any part of the template counts as
            // inner. Hence the climb to the top.
            const SceneObject* top = &tree;
            while (top->Parent()) top = top->Parent();
            // With 3 references to the tree, 2 of them from its own fields, 1 remains.
            count -= object->IsUnder(top);
            return target;
        };
        RedirectFields([&](FieldVisitor& visitor) { component->VisitFields(visitor); }, countInner);
    }
    for (SceneObject* child : tree.Children()) count += ReferencesFromOutside(*child);
    return count;
}

void Template::ReleaseUnused() {
    // Releasing one template may leave another one without references.
    for (bool isChanged = true; isChanged;) {
        // If `a` is used only by `b`, the first pass keeps `a` and releases `b`, and the second
        // releases `a`.
        isChanged = std::erase_if(*templates, [](const auto& entry) {
            if (ReferencesFromOutside(*entry.second) > 0) return false;
            entry.second->DestroyNow();
            return true;
        });
    }
}
