// An index of all objects in the loaded scenes, by name and by tag.
#pragma once

#include <string_view>
#include <vector>

class SceneObject;

namespace SceneIndex {
void Add(SceneObject& object);
void Remove(SceneObject& object);
const std::vector<SceneObject*>& ByName(std::string_view name);
const std::vector<SceneObject*>& ByTag(std::string_view tag);
}  // namespace SceneIndex
