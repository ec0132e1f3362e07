// Base class for the behaviour of a scene object. A derived class lists with AUTHORED the fields that a scene file may
// set, and overrides the handlers that it needs. Handlers that it doesn't override cost nothing.
#pragma once

#include "engine/scene/ComponentClass.h"
#include "engine/scene/Operations.h"
#include "engine/scene/Ref.h"
#include "engine/scene/Sequence.h"

class SceneObject;

class Component : public Referable {
public:
    ~Component() override;

    SceneObject* Object() const { return object; }
    const ComponentClass& Class() const { return *kind; }

    // Switching a component off stops only its own per-frame handlers; its sequences go on.
    void SetOn(bool on);
    bool IsOn() const { return on; }
    // Whether the component is switched on and its object is visible (see `SceneObject::IsShown`).
    bool IsRunning() const { return running; }
    bool IsDying() const;
    int64_t Number() const { return number; }  // in order of creation

    // Starts a sequence (a coroutine) and runs its first step immediately. The sequence ends without notice when the
    // object is hidden or destroyed; on a hidden object it doesn't start at all.
    SequenceHandle Start(Sequence sequence);
    void StopSequences();
    SequenceHandle CallLater(double seconds, std::function<void()> call);

    // Removes the component from its object at the end of the frame; the object stays.
    void Destroy();

    // These functions return the first component of type T, which may be an interface. `Get` searches only this object,
    // `GetInParents` also its ancestors, and `GetInChildren` also its visible descendants.
    template <class T>
    T* Get() const;
    template <class T>
    T* GetInParents() const;
    template <class T>
    T* GetInChildren() const;

    void VisitFields(FieldVisitor& visitor) { kind->visitFields(*this, visitor); }
    void VisitOperations(OperationVisitor& visitor) { kind->visitOperations(*this, visitor); }

    // The fields and operations that every component has. AUTHORED and OPERATIONS add those of a derived class.
    void ListFields(FieldVisitor& visitor);
    void ListOperations(OperationVisitor& visitor);

protected:
    // Called once, when the component is added to a scene, even if its object is hidden. It is called before this
    // component's `OnCreate`, but after the object's ancestors were added.
    virtual void OnPlaced() {}
    // Called once, when the object is first shown. Fields and references are set, but other components may not have
    // been initialised yet.
    virtual void OnCreate() {}
    // `OnEnable` is called whenever the component starts running, and `OnDisable` whenever it stops. Event handlers
    // that are added in `OnEnable` should be removed in `OnDisable`.
    virtual void OnEnable() {}
    virtual void OnDisable() {}
    // Called once, before the first `OnUpdate` and before the object is first drawn.
    virtual void OnStart() {}
    virtual void OnFixedUpdate() {}
    virtual void OnUpdate() {}
    // Called after all `OnUpdate` and before tweens and sequences. Animation clips and skeletons move their objects
    // here.
    virtual void OnAnimate() {}
    virtual void OnLateUpdate() {}
    virtual void OnDestroy() {}
    // `OnPause`, `OnFocus` and `OnQuit` are also called on hidden objects, which may hold data that isn't saved yet.
    virtual void OnPause(bool) {}
    virtual void OnFocus(bool) {}
    virtual void OnQuit() {}

    template <class>
    static constexpr unsigned OverriddenHandlers() {
        return 0;
    }

private:
    friend class ComponentClass;
    friend class SceneObject;
    friend class Lives;
    friend class SequenceRun;
    friend class TreeReader;

    SceneObject* object = nullptr;
    ComponentClass* kind = nullptr;
    int64_t number = 0;
    int places[FRAME_HANDLERS] = {-1, -1, -1, -1};  // positions in the lists of components to update; -1: not listed
    int instance = 0;                               // index in `kind->instances`
    int sequences = 0;
    bool on = true, running = false, created = false, started = false, dying = false, gone = false;
};

// `ListFields` and `OverriddenHandlers` are templates to save compile time: only the compilation unit that registers
// the class instantiates them.
#define AUTHORED(Base, ...)                                                                                            \
public:                                                                                                                \
    using Super = Base;                                                                                                \
    friend class ::ComponentClass;                                                                                     \
    static constexpr const char* SourceFile() {                                                                        \
        return __FILE__;                                                                                               \
    }                                                                                                                  \
    void Enrol() const {                                                                                               \
        constexpr size_t ORIGIN = ComponentClass::Origin(__FILE__, UNIT_FILES);                                        \
        (void)ComponentClass::enrolled<std::remove_cvref_t<decltype(*this)>, ORIGIN>;                                  \
    }                                                                                                                  \
    void ListFields(auto& visitor) {                                                                                   \
        Base::ListFields(visitor);                                                                                     \
        __VA_OPT__(visitor.Visit(#__VA_ARGS__, __VA_ARGS__);)                                                          \
    }                                                                                                                  \
    template <class Self>                                                                                              \
    static constexpr unsigned OverriddenHandlers() {                                                                   \
        constexpr auto bit = [](auto method, auto ofComponent, Handler handler) {                                      \
            return unsigned(!std::is_same_v<decltype(method), decltype(ofComponent)>) << int(handler);                 \
        };                                                                                                             \
        using Plain = void (Component::*)();                                                                           \
        using Flag = void (Component::*)(bool);                                                                        \
        return bit(&Self::OnFixedUpdate, Plain(), Handler::FixedUpdate) |                                              \
               bit(&Self::OnUpdate, Plain(), Handler::Update) | bit(&Self::OnAnimate, Plain(), Handler::Animate) |     \
               bit(&Self::OnLateUpdate, Plain(), Handler::LateUpdate) | bit(&Self::OnStart, Plain(), Handler::Start) | \
               bit(&Self::OnPause, Flag(), Handler::Pause) | bit(&Self::OnFocus, Flag(), Handler::Focus) |             \
               bit(&Self::OnQuit, Plain(), Handler::Quit);                                                             \
    }
