// Who lives, and who hears what when: objects are woken, started, visited each frame, and ended here. Game code never
// needs this; the frame loop does.
#pragma once

#include <memory>
#include <vector>

#include "engine/scene/SceneObject.h"

// Whose code runs on this thread, as long as one of these lives. The report of a crash names it.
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
    // --- The handlers of one frame, in order of creation
    static void StartNew();
    static void Visit(Handler handler);            // FixedUpdate, Update, Animate or LateUpdate
    static void Tell(Handler handler, bool flag);  // Pause, Focus or Quit: everybody whose OnCreate ran
    static void EndDying();                        // destructions that were asked for since the last frame
    static void FreeEnded();                       // memory of what is gone; only between frames
    static bool IsQuitting();

    // --- For SceneObject and Scene
    static SceneObject* NewObject();  // outside every scene, nothing in it runs
    static Component* NewComponent(SceneObject& object, const ComponentClass& kind);
    static void Enter(SceneObject& tree, Scene* scene);  // tree and all below belong to the scene from now on
    static void UpdateShown(SceneObject& tree);          // wakes or puts to sleep what this changes
    static void Wake(SceneObject& object, Component& added);
    static void UpdateRunning(Component& component);
    static void DestroyLater(SceneObject& tree);
    static void DestroyLater(Component& component);
    static void End(SceneObject& tree);  // now, with all handlers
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
