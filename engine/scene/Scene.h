// Loads and changes scenes, and finds objects in them. A requested change of scene takes effect at the end of the
// frame, never inside the call.
#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/scene/ComponentClass.h"
#include "engine/scene/Event.h"
#include "engine/system/PerRun.h"

class SceneObject;

// The state of a scene that loads in the background. `progress` stops at 0.9 until `mayActivate` allows the change of
// scene.
struct SceneLoading {
    float progress = 0;
    bool mayActivate = true;
    bool done = false;
};

class Scene {
public:
    // --- The active scene. Before the first scene, its name is empty and its number is -1.
    static const std::string& ActiveName();
    static int ActiveNumber();

    static bool Exists(std::string_view name);
    static std::string NameOf(int number);  // empty if no scene has this number

    // --- Changing the scene. The last request in a frame counts; an unknown scene is logged and changes nothing.
    static void Load(std::string_view name);
    static void Load(int number);
    template <class E>
    requires std::is_enum_v<E>
    static void Load(E number) { Load(int(number)); }
    static void Reload();
    static std::shared_ptr<SceneLoading> LoadInBackground(int number);

    // Raised between two scenes: all objects of the old scene are destroyed, and no handler of the new scene's objects
    // has run yet.
    inline static PerRun<Event<>> OnActiveSceneChanged;
    inline static PerRun<Event<>> OnSceneBuilt;  // raised after `OnCreate` and `OnEnable` of the new objects

    // --- Finding visible objects and components, the oldest first. Fast enough to be called in every frame.
    template <class T>
    static T* Find(bool hiddenToo = false);
    template <class T>
    static std::vector<T*> FindAll(bool hiddenToo = false);
    static SceneObject* FindByName(std::string_view name);
    static SceneObject* FindByPath(std::string_view path);  // such as "Room/Door/Lamp"; finds hidden objects too
    static SceneObject* FindByTag(std::string_view tag);
    static std::vector<SceneObject*> FindAllByTag(std::string_view tag);

    // --- For the frame loop and for tests
    // Builds a scene from text and makes it the active one immediately.
    static void Build(std::string_view text, std::string name = "test");
    static void ChangeIfAsked();
    // Destroys all objects. Those that survive scene changes are destroyed last.
    static void Close();

private:
    friend class SceneObject;
    // Adds the object below a parent, or at the top level of the active scene, and starts its components.
    static void Place(SceneObject& tree, SceneObject* parent, const Vector3* position = nullptr);
    static void PlaceAmongSurvivors(SceneObject& tree);
    // Returns the component classes that derive from T. Classes without instances may be missing.
    template <class T>
    static const std::vector<const ComponentClass*>& KindsOf();
    static bool IsFound(const Component* component, bool hiddenToo);
    static void Activate(std::string name, SceneObject* content);
    void Empty();

    SceneObject* root = nullptr;
};

#include "engine/scene/SceneObject.h"

template <class T>
const std::vector<const ComponentClass*>& Scene::KindsOf() {
    static std::vector<const ComponentClass*> kinds;
    static int64_t arrivals = 0;
    if (std::exchange(arrivals, ComponentClass::arrivals) == ComponentClass::arrivals) return kinds;
    kinds.clear();
    for (const ComponentClass* kind : ComponentClass::All())
        if (!kind->instances.empty() && ComponentAs<T>(kind->instances.front())) kinds.push_back(kind);
    return kinds;
}

template <class T>
std::vector<T*> Scene::FindAll(bool hiddenToo) {
    std::vector<Component*> found;
    for (const ComponentClass* kind : KindsOf<T>())
        for (Component* component : kind->instances)
            if (IsFound(component, hiddenToo)) found.push_back(component);
    std::ranges::sort(found, {}, &Component::Number);
    std::vector<T*> result;
    for (Component* component : found) result.push_back(ComponentAs<T>(component));
    return result;
}

template <class T>
T* Scene::Find(bool hiddenToo) {
    Component* oldest = nullptr;
    for (const ComponentClass* kind : KindsOf<T>())
        for (Component* component : kind->instances)
            if (IsFound(component, hiddenToo) && (!oldest || component->Number() < oldest->Number()))
                oldest = component;
    return oldest ? ComponentAs<T>(oldest) : nullptr;
}
