// Runs the life cycle of all scene objects: creates, starts, updates and destroys them, and calls their components'
// handlers. Only the frame loop and the scene code use it.
#pragma once

#include <memory>
#include <vector>

#include "engine/scene/SceneObject.h"

// Records which component's code is running on this thread, as long as the instance exists. A crash report names this
// component.
class RunningComponent {
public:
    explicit RunningComponent(const Component* component) : before(std::exchange(current, component)) {}
    ~RunningComponent() { current = before; }
    static const Component* Get() { return current; }

private:
    static inline constinit thread_local const Component* current = nullptr;
    const Component* before;
};

class Lives {
public:
    // --- For the frame loop. The components' handlers are called in the order in which the components were created.
    static void StartNew();
    static void Visit(Handler handler);  // calls FixedUpdate, Update, Animate or LateUpdate of all running components
    // Calls `OnPause`, `OnFocus` or `OnQuit` on every component whose `OnCreate` has run.
    static void Tell(Handler handler, bool flag);
    static void EndDying();   // destroys the objects for which `Destroy` was called since the last frame
    static void FreeEnded();  // frees the memory of destroyed objects; call it only between frames
    static bool IsQuitting();

    // --- For SceneObject and Scene
    static SceneObject* NewObject();  // belongs to no scene, so none of its handlers run
    static Component* NewComponent(SceneObject& object, const ComponentClass& kind);
    static void Enter(SceneObject& tree, Scene* scene);  // adds the object and its descendants to the scene
    // Starts or stops components after the object was shown, hidden or moved to another parent.
    static void UpdateShown(SceneObject& tree);
    static void Wake(SceneObject& object, Component& added);  // calls `OnCreate` and `OnEnable` of a new component
    static void UpdateRunning(Component& component);          // calls `OnEnable` or `OnDisable` if necessary
    static void DestroyLater(SceneObject& tree);
    static void DestroyLater(Component& component);
    static void End(SceneObject& tree);  // destroys the object immediately; calls `OnDisable` and `OnDestroy`
    static void End(Component& component);
    static size_t ObjectCount();

private:
    static void WakeAll(const std::vector<Component*>& components);
    static void Enable(Component& component);
    static void Disable(Component& component);
    static void Call(Component& component, void (Component::*handler)());
    static void EnterFrameLists(Component& component);
    static void LeaveFrameLists(Component& component);
    static void Forget(SceneObject& object);
    static void Forget(Component& component);
};
