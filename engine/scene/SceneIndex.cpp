/*
 * Maps each name and each tag to its objects in the order they were added; a lookup returns the
 * list itself, not a copy, so adding or removing objects while looping over it is not allowed.
 */
#include "engine/scene/SceneIndex.h"

#include <map>
#include <string>

#include "engine/scene/SceneObject.h"
#include "engine/system/PerRun.h"

using Index = std::map<std::string, std::vector<SceneObject*>, std::less<>>;
static PerRun<Index> names, tags;
static const std::vector<SceneObject*> NO_OBJECTS;

// The key must be present, so remove an object before its name or tags change.
static void RemoveFrom(Index& index, const std::string& key, SceneObject& object) {
    const auto found = index.find(key);
    std::erase(found->second, &object);
    if (found->second.empty()) index.erase(found);
}

static const std::vector<SceneObject*>& ObjectsIn(const Index& index, std::string_view key) {
    // `std::less<>` in `Index` lets this search without building a string.
    const auto found = index.find(key);
    return found == index.end() ? NO_OBJECTS : found->second;
}

void SceneIndex::Add(SceneObject& object) {
    (*names)[object.Name()].push_back(&object);
    for (const std::string& tag : object.Tags()) (*tags)[tag].push_back(&object);
}

void SceneIndex::Remove(SceneObject& object) {
    RemoveFrom(names, object.Name(), object);
    for (const std::string& tag : object.Tags()) RemoveFrom(tags, tag, object);
}

const std::vector<SceneObject*>& SceneIndex::ByName(std::string_view name) {
    return ObjectsIn(names, name);
}
const std::vector<SceneObject*>& SceneIndex::ByTag(std::string_view tag) {
    return ObjectsIn(tags, tag);
}
