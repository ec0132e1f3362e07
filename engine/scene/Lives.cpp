/*
 * Owns all scene objects and takes their components from creation to the release of their memory.
 * An enabled component waits in `starting` until `StartNew` starts it and enters it in the frame
 * lists, which `Visit` goes through. Destruction has three stages: `DestroyLater` marks and
 * queues, `End` calls the last handlers and moves ownership to the `ended` lists, and `FreeEnded`
 * releases the memory. Handlers may create, hide or destroy anything while a loop is running, so
 * the loops use indices or copies, and ended components stay allocated until `FreeEnded`.
 */
#include "engine/scene/Lives.h"

#include <algorithm>

#include "engine/scene/Event.h"
#include "engine/scene/Scene.h"
#include "engine/scene/SceneIndex.h"
#include "engine/system/Background.h"
#include "engine/system/Clock.h"
#include "engine/system/Log.h"
#include "engine/system/PerRun.h"

namespace {

// The components that override one per-frame handler, in order of creation. Removing a component only sets its entry to
// null, because the list may be in use; `Visit` erases these entries before the next pass.
struct FrameList {
    // A component stores its index in this list in `places`, so entries may move only in `Visit`,
    // which renumbers them.
    std::vector<Component*> components;
    bool hasHoles = false, isUnsorted = false;
};

struct State {
    std::vector<std::unique_ptr<SceneObject>> objects;  // all objects, including templates
    // Objects and components draw from the same sequence, so a lower number means created earlier.
    int64_t lastNumber = 0;
    FrameList frameLists[FRAME_HANDLERS];
    // Components that were enabled but haven't started yet. One that is disabled and enabled again
    // before its start is listed twice; `StartNew` skips the second entry.
    std::vector<Component*> starting;
    std::vector<SceneObject*> dying;
    std::vector<Component*> dyingComponents;
    std::vector<std::unique_ptr<SceneObject>> ended;
    std::vector<std::unique_ptr<Component>> endedComponents;
    bool isQuitting = false;
};
PerRun<State> state;
PerRun<std::map<std::string, double>> lastThrown;  // key: the exception's log text; value: when it was last thrown

// Visits an object before its descendants. The number of children is read again at each step, so
// children that a visit appends are visited, too.
template <class F>
void EachInTree(SceneObject& tree, const F& visit) {
    visit(tree);
    for (size_t i = 0; i < tree.Children().size(); i++) EachInTree(*tree.Children()[i], visit);
}

// `owned` must be in the list, since the result of the search is dereferenced directly. The order
// of the remaining owners is kept.
template <class T>
std::unique_ptr<T> TakeOut(std::vector<std::unique_ptr<T>>& owners, const T* owned) {
    const auto found = std::ranges::find(owners, owned, &std::unique_ptr<T>::get);
    std::unique_ptr<T> taken = std::move(*found);
    owners.erase(found);
    return taken;
}

}  // namespace

void LogHandlerException(std::string_view place) {
    const std::string text = std::string(place) + ": " + Describe(std::current_exception());
    // Don't log an exception again if it was also thrown within the last second: one in every frame would fill the
    // disk.
    const double now = Clock::RealTime();
    const auto [lastTime, isNew] = lastThrown->try_emplace(text, now);
    // The time is renewed even if nothing is logged. An exception thrown at 0, 0.7 and 1.4 seconds
    // is logged once, because each gap is shorter than a second.
    if (isNew || now - std::exchange(lastTime->second, now) > 1) Log::Exception(text);
}

bool Lives::IsQuitting() {
    return state->isQuitting;
}
size_t Lives::ObjectCount() {
    return state->objects.size();
}

SceneObject* Lives::NewObject() {
    auto& object = state->objects.emplace_back(new SceneObject());
    object->number = ++state->lastNumber;
    // `Forget` uses this index to remove the object without a search.
    object->place = state->objects.size() - 1;
    return object.get();
}

Component* Lives::NewComponent(SceneObject& object, const ComponentClass& kind) {
    // `kind` must not be abstract, since its `make` would be null. `owned` holds the component
    // until it ends, whereas `components` drops it as soon as its destruction is requested.
    Component* component = object.owned.emplace_back(kind.make()).get();
    object.components.push_back(component);
    component->object = &object;
    component->kind = const_cast<ComponentClass*>(&kind);
    component->number = ++state->lastNumber;
    object.MarkNewAncestry();
    // Components of an object without a scene aren't counted as instances; `Enter` adds them
    // later.
    if (object.scene) component->instance = component->kind->AddInstance(component);
    return component;
}

void Lives::Enter(SceneObject& tree, Scene* scene) {
    EachInTree(tree, [&](SceneObject& object) {
        const bool isNew = !object.scene;
        object.scene = scene;
        // An object that comes from another scene is already in the index and its components are
        // already listed as instances. Adding them again would leave duplicates that `Forget`
        // doesn't remove.
        if (!isNew) return;
        SceneIndex::Add(object);
        for (Component* component : object.components) component->instance = component->kind->AddInstance(component);
        for (Component* component : object.components) component->OnPlaced();
    });
}

// --- Showing and hiding

void Lives::UpdateShown(SceneObject& tree) {
    if (!tree.scene) return;
    // Handlers are called only after the whole tree has its new flags, so none of them sees a
    // half-updated tree.
    std::vector<Component*> changed;
    const auto update = [&](auto& self, SceneObject& object, bool parentShown) -> void {
        const bool shown = parentShown && object.shown;
        // Descendants depend on this flag alone and on their own, so an unchanged flag ends the
        // descent. A child that is itself hidden stays hidden when its parent is shown, and so
        // does everything below it.
        if (shown == object.shownInTree) return;
        object.shownInTree = shown;
        changed.insert(changed.end(), object.components.begin(), object.components.end());
        for (SceneObject* child : object.children) self(self, *child, shown);
    };
    update(update, tree, !tree.parent || tree.parent->shownInTree);
    if (changed.empty()) return;
    if (tree.shownInTree) return WakeAll(changed);
    for (Component* component : changed) {
        UpdateRunning(*component);
        // Sequences are stopped even for components that weren't running, as these can have some,
        // too.
        SequenceRun::StopAll(component);
    }
}

// Calls `OnCreate` on all components before `OnEnable` on any, so that `OnEnable` can use the other components. Skips
// components that one of these handlers has destroyed.
void Lives::WakeAll(const std::vector<Component*>& components) {
    for (Component* component : components) {
        if (component->created || component->IsDying() || !component->object->shownInTree) continue;
        // Set before the call, so that a nested wake-up from within `OnCreate` doesn't call
        // `OnCreate` a second time.
        component->created = true;
        Call(*component, &Component::OnCreate);
        // A duplicate of a singleton destroys itself in `OnCreate`. Its `OnDestroy` must not run, since it would undo
        // what the first instance has set up; resetting `created` prevents that.
        if (component->IsDying()) component->created = false;
    }
    for (Component* component : components) UpdateRunning(*component);
}

void Lives::Wake(SceneObject& object, Component& added) {
    if (object.scene) added.OnPlaced();
    if (object.shownInTree) WakeAll({&added});
}

void Lives::UpdateRunning(Component& component) {
    const bool shallRun = component.created && component.on && component.object->shownInTree && !component.gone;
    // A dying component can't be enabled any more, but it can still be disabled, so that its
    // `OnEnable` is matched by an `OnDisable`.
    if (shallRun == component.running || (shallRun && component.IsDying())) return;
    shallRun ? Enable(component) : Disable(component);
}

void Lives::Enable(Component& component) {
    // Set before the handler runs: if `OnEnable` turns the component off, the nested
    // `UpdateRunning` must see it as running in order to disable it.
    component.running = true;
    // A component that has started before resumes its frame handlers directly. A new one must wait
    // for `StartNew`, so that `OnStart` comes before its first frame handler.
    if (component.started)
        EnterFrameLists(component);
    else
        state->starting.push_back(&component);
    Call(component, &Component::OnEnable);
}

void Lives::Disable(Component& component) {
    component.running = false;
    LeaveFrameLists(component);
    Call(component, &Component::OnDisable);
}

void Lives::Call(Component& component, void (Component::*handler)()) {
    const RunningComponent running(&component);
    try {
        (component.*handler)();
    } catch (...) {
        LogHandlerException(component.object->Path() + " (" + std::string(component.kind->name) + ")");
    }
}

// --- The handlers of each frame

void Lives::EnterFrameLists(Component& component) {
    for (int i = 0; i < FRAME_HANDLERS; i++) {
        if (!component.kind->Overrides(Handler(i)) || component.places[i] >= 0) continue;
        FrameList& list = state->frameLists[i];
        component.places[i] = int(list.components.size());
        // Entries should ascend by number. If component 7 is enabled again behind component 9, the
        // list needs sorting. If the last entry is a hole, its number is unknown, so the list is
        // marked as a precaution.
        list.isUnsorted |=
            !list.components.empty() && (!list.components.back() || list.components.back()->number > component.number);
        list.components.push_back(&component);
    }
}

void Lives::LeaveFrameLists(Component& component) {
    for (int i = 0; i < FRAME_HANDLERS; i++) {
        if (component.places[i] < 0) continue;
        // Erasing the entry here would shift the others, which would make a running `Visit` skip
        // one and invalidate the indices in `places`.
        state->frameLists[i].components[component.places[i]] = nullptr;
        state->frameLists[i].hasHoles = true;
        component.places[i] = -1;
    }
}

void Lives::StartNew() {
    // `OnStart` may enable further components. They are appended to the list and start in this
    // same pass.
    for (size_t i = 0; i < state->starting.size(); i++) {
        Component* component = state->starting[i];
        if (!component || !component->running || component->started || component->IsDying()) continue;
        component->started = true;
        // Comes before `OnStart`, so that a component which turns itself off there is taken out of
        // the lists again. Entered afterwards, it would be visited although it is disabled.
        EnterFrameLists(*component);
        if (component->kind->Overrides(Handler::Start)) Call(*component, &Component::OnStart);
    }
    state->starting.clear();
}

void Lives::Visit(Handler handler) {
    static constexpr void (Component::*METHODS[FRAME_HANDLERS])() = {&Component::OnFixedUpdate, &Component::OnUpdate,
                                                                     &Component::OnAnimate, &Component::OnLateUpdate};
    FrameList& list = state->frameLists[int(handler)];
    if (list.hasHoles || list.isUnsorted) {
        // Holes must go before sorting, because the sort reads each component's number.
        std::erase(list.components, nullptr);
        if (list.isUnsorted) std::ranges::sort(list.components, {}, &Component::number);
        for (size_t i = 0; i < list.components.size(); i++) list.components[i]->places[int(handler)] = int(i);
        list.hasHoles = list.isUnsorted = false;
    }
    // Components that join during the pass wait for the next one: if the second of three enables a
    // fourth, this pass still ends after three. Joining can reallocate the list, so each entry is
    // read by index.
    const size_t count = list.components.size();
    for (size_t i = 0; i < count; i++)
        if (Component* component = list.components[i]; component && !component->IsDying())
            Call(*component, METHODS[int(handler)]);
}

void Lives::Tell(Handler handler, bool flag) {
    // Set first, so that `IsQuitting` already returns true in the `OnQuit` handlers.
    if (handler == Handler::Quit) state->isQuitting = true;
    // Handlers may change the `instances` lists, so the listeners are collected beforehand. Those
    // lists are unsorted and grouped by class, hence the sorting by number.
    std::vector<Component*> listeners;
    for (const ComponentClass* kind : ComponentClass::All()) {
        if (!kind->Overrides(handler)) continue;
        for (Component* component : kind->instances)
            if (component->created) listeners.push_back(component);
    }
    std::ranges::sort(listeners, {}, &Component::number);
    for (Component* component : listeners) {
        // An earlier listener may have ended this component. Its memory remains until `FreeEnded`,
        // so the flag can still be read.
        if (component->gone) continue;
        const RunningComponent running(component);
        try {
            if (handler == Handler::Pause) component->OnPause(flag);
            if (handler == Handler::Focus) component->OnFocus(flag);
            if (handler == Handler::Quit) component->OnQuit();
        } catch (...) {
            LogHandlerException(component->object->Path());
        }
    }
}

// --- Destroying

void Lives::DestroyLater(SceneObject& tree) {
    if (tree.dying) return;
    tree.Detach();
    EachInTree(tree, [](SceneObject& object) { object.dying = true; });
    // Only the root is queued, since `End` deals with its descendants.
    state->dying.push_back(&tree);
}

void Lives::DestroyLater(Component& component) {
    if (component.dying) return;
    component.dying = true;
    // The object no longer lists the component from now on, but `owned` keeps it alive until
    // `End`.
    std::erase(component.object->components, &component);
    state->dyingComponents.push_back(&component);
}

void Lives::EndDying() {
    // Handlers that are called here may destroy more objects, so the lists can grow during the loops.
    for (size_t i = 0; i < state->dyingComponents.size(); i++) End(*state->dyingComponents[i]);
    state->dyingComponents.clear();
    // If a handler in this loop queues a single component, it waits for the next call, as the
    // first loop is already over.
    for (size_t i = 0; i < state->dying.size(); i++) End(*state->dying[i]);
    state->dying.clear();
}

void Lives::End(Component& component) {
    if (component.gone) return;
    SequenceRun::StopAll(&component);
    if (component.running) Disable(component);
    if (component.created) Call(component, &Component::OnDestroy);
    Forget(component);
    std::erase(component.object->components, &component);
    // The component may be ending from within its own handler, so it is kept rather than freed
    // here.
    state->endedComponents.push_back(TakeOut(component.object->owned, &component));
}

void Lives::End(SceneObject& tree) {
    if (tree.gone) return;
    if (!tree.dying) {
        tree.Detach();
        EachInTree(tree, [](SceneObject& object) { object.dying = true; });
    }
    // Search again after each pass, since `OnDestroy` handlers may add components to the tree. Unlike `components`,
    // `owned` also contains components for which `Destroy` was called earlier.
    const auto findLiving = [&tree] {
        std::vector<Component*> living;
        EachInTree(tree, [&living](SceneObject& object) {
            for (const auto& component : object.owned)
                if (component->created || component->running) living.push_back(component.get());
        });
        return living;
    };
    // Each pass clears `created` and `running` of the components it has found, so the next search
    // returns only those that were added or woken in the meantime.
    for (std::vector<Component*> ending = findLiving(); !ending.empty(); ending = findLiving()) {
        for (Component* component : ending) {
            SequenceRun::StopAll(component);
            if (component->running) Disable(*component);
        }
        for (Component* component : ending) {
            // Another handler may have ended this component already, which clears `created` and so
            // prevents a second `OnDestroy`.
            if (component->created) Call(*component, &Component::OnDestroy);
            component->created = false;
        }
    }
    std::vector<SceneObject*> objects;
    EachInTree(tree, [&](SceneObject& object) { objects.push_back(&object); });
    for (SceneObject* object : objects) Forget(*object);
}

void Lives::Forget(Component& component) {
    SequenceRun::StopAll(&component);  // components whose `OnCreate` never ran can have sequences, too
    component.gone = component.dying = true;
    component.created = false;
    component.EndReferences();
    if (!component.object->scene) return;
    auto& instances = component.kind->instances;
    // Fills the gap with the last instance: removing A from A, B, C gives C, B, and C's index
    // becomes 0. If the component is itself the last, it is assigned to itself and then dropped.
    instances[component.instance] = instances.back();
    instances[component.instance]->instance = component.instance;
    instances.pop_back();
}

void Lives::Forget(SceneObject& object) {
    for (const auto& component : object.owned)
        if (!component->gone) Forget(*component);
    if (object.scene) SceneIndex::Remove(object);
    object.gone = object.dying = true;
    object.shownInTree = false;
    object.EndReferences();
    auto& objects = state->objects;
    state->ended.push_back(std::move(objects[object.place]));
    // The last object takes over the free place. If this object was the last, its entry is now
    // null and has no `place` to update.
    if (object.place + 1 < objects.size()) {
        objects[object.place] = std::move(objects.back());
        objects[object.place]->place = object.place;
    }
    objects.pop_back();
}

void Lives::FreeEnded() {
    if (state->ended.empty() && state->endedComponents.empty()) return;
    const auto isGone = [](const auto* one) { return one->gone; };
    // The queues must lose their pointers to ended objects and components before the memory is
    // released. The frame lists need no such step, since `Disable` has already cleared those
    // entries.
    std::erase_if(state->starting, isGone);
    // A change of scene may have destroyed objects that were still in these lists.
    std::erase_if(state->dying, isGone);
    std::erase_if(state->dyingComponents, isGone);
    // An object that is destroyed at the end of the next frame may have lost its parent before.
    for (SceneObject* object : state->dying)
        if (object->parent && object->parent->gone) object->parent = nullptr;
    // Components go first, so that their `object` still exists while they are destroyed.
    state->endedComponents.clear();
    state->ended.clear();
}
