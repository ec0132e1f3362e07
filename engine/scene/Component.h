// Behaviour of a scene object. A class derives from it, says with AUTHORED what a scene file may set, and overrides the
// handlers it needs; the rest costs nothing.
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

    // Off stops only the component's own frame handlers; its sequences go on.
    void SetOn(bool on);
    bool IsOn() const { return on; }
    // On, shown in its tree and living in a scene.
    bool IsRunning() const { return running; }
    bool IsDying() const;
    int64_t Number() const { return number; }  // in order of creation

    // Runs the first step at once. Ends silently when the object is hidden or gone; on a hidden object nothing starts.
    SequenceHandle Start(Sequence sequence);
    void StopSequences();
    SequenceHandle CallLater(double seconds, std::function<void()> call);

    // Alone, without its object, at the end of the frame.
    void Destroy();

    // The nearest neighbour of a class or interface: on this object, upwards from it, or among its children.
    template <class T>
    T* Get() const;
    template <class T>
    T* GetInParents() const;
    template <class T>
    T* GetInChildren() const;

    void VisitFields(FieldVisitor& visitor) { kind->visitFields(*this, visitor); }
    void VisitOperations(OperationVisitor& visitor) { kind->visitOperations(*this, visitor); }

    // What AUTHORED and OPERATIONS add to.
    void ListFields(FieldVisitor& visitor);
    void ListOperations(OperationVisitor& visitor);

protected:
    // It stands in a scene now, hidden or not, below its parents; nothing has been woken yet.
    virtual void OnPlaced() {}
    // Once, when the object first is shown: members and neighbours are there, neighbours have not begun.
    virtual void OnCreate() {}
    // Each time it begins to run, and ends to. Whoever listens from OnEnable lets go in OnDisable.
    virtual void OnEnable() {}
    virtual void OnDisable() {}
    // Once, before the first update and the first picture.
    virtual void OnStart() {}
    virtual void OnFixedUpdate() {}
    virtual void OnUpdate() {}
    // After all updates, before tweens and sequences: clips and skeletons move things here.
    virtual void OnAnimate() {}
    virtual void OnLateUpdate() {}
    virtual void OnDestroy() {}
    // Reach hidden objects too: they may hold what is not saved yet.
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
    int places[FRAME_HANDLERS] = {-1, -1, -1, -1};  // in the lists of Lives
    int instance = 0;                               // among the instances of its class
    int sequences = 0;
    bool on = true, running = false, created = false, started = false, dying = false, gone = false;
};

// The lists are templates so that only the unit that describes the class pays for them.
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
