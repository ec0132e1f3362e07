// Raises events for the contacts of an object, filtered by the other object's components. Use `ColliderEvents` for
// solid shapes and `ColliderEvents2D` for flat ones.
#pragma once

#include "engine/physics/Contact.h"
#include "engine/scene/ClassList.h"
#include "engine/scene/Event.h"

enum class CollisionEvent { CollisionEnter, CollisionExit };
enum class TriggerEvent { TriggerEnter, TriggerStay, TriggerExit };
enum class ColliderEventState { Enabled, Disabled, Paused };

class ColliderEventsBase : public Component, public IContactHandler {
public:
    // The collider whose contacts raise the events. If it is null, the object's first suitable collider is used.
    Ref<Collider> collider;
    AUTHORED(Component, collider)

    int RegisterCollisionEvent(CollisionEvent type, Referable* owner, std::function<void()> callback);
    int RegisterTriggerEvent(TriggerEvent type, Referable* owner, std::function<void()> callback);
    // Adds a handler, and adds class T to the filter for collision or trigger events. The filter applies to all
    // handlers: an event is only raised if the other object has a component of a class in the filter.
    template <class T>
    int RegisterCollisionEvent(CollisionEvent type, Referable* owner, std::function<void()> callback) {
        collisions.filter.Add<T>();
        return RegisterCollisionEvent(type, owner, std::move(callback));
    }
    template <class T>
    int RegisterTriggerEvent(TriggerEvent type, Referable* owner, std::function<void()> callback) {
        triggers.filter.Add<T>();
        return RegisterTriggerEvent(type, owner, std::move(callback));
    }
    void UnregisterCollisionEvent(CollisionEvent type, int number) { collisions.events[int(type)].Remove(number); }
    void UnregisterTriggerEvent(TriggerEvent type, int number) { triggers.events[int(type)].Remove(number); }
    void ClearEvents();

    virtual void PauseEvents();
    virtual void UnpauseEvents();
    void PauseTriggerEvents() { Pause(triggers); }
    void ResumeTriggerEvents() { Resume(triggers); }
    void PauseCollisionEvents() { Pause(collisions); }
    void ResumeCollisionEvents() { Resume(collisions); }

    void OnContactBegin(const Contact& contact) override { Raise(collisions, 0, contact); }
    void OnContactEnd(const Contact& contact) override { Raise(collisions, 1, contact); }
    void OnTriggerEnter(const Contact& contact) override { Raise(triggers, 0, contact); }
    void OnTriggerStay(const Contact& contact) override { Raise(triggers, 1, contact); }
    void OnTriggerLeave(const Contact& contact) override { Raise(triggers, 2, contact); }

protected:
    void OnCreate() override;
    virtual bool IsOwnKind(ShapeKind kind) const = 0;
    virtual bool IsPaused() const { return false; }

private:
    struct Kind {
        ColliderEventState state = ColliderEventState::Enabled;
        ClassList filter;
        Event<> events[3];
    };

    static void Pause(Kind& kind);
    static void Resume(Kind& kind);
    void Raise(Kind& kind, int event, const Contact& contact);

    Kind collisions, triggers;
};

class ColliderEvents : public ColliderEventsBase {
public:
    AUTHORED(ColliderEventsBase)

    // Only `UnpauseEvents` ends this pause, not `ResumeTriggerEvents` or `ResumeCollisionEvents`.
    void PauseEvents() override { isPaused = true; }
    void UnpauseEvents() override;

protected:
    bool IsOwnKind(ShapeKind kind) const override { return kind == ShapeKind::Sphere || kind == ShapeKind::Box; }
    bool IsPaused() const override { return isPaused; }

private:
    bool isPaused = false;
};

class ColliderEvents2D : public ColliderEventsBase {
public:
    AUTHORED(ColliderEventsBase)

protected:
    bool IsOwnKind(ShapeKind kind) const override { return kind != ShapeKind::Sphere && kind != ShapeKind::Box; }
};

enum class DetectionType { Entry, Exit, Stay };

// Remembers which collider has touched its object last.
class CollisionBase : public Component, public IContactHandler {
public:
    bool checkOnlySelected = false;
    std::vector<Ref<Collider>> colliders;
    DetectionType detectionType = DetectionType::Entry;
    AUTHORED(Component, checkOnlySelected, colliders, detectionType)

    Ref<Collider> activeCollider;
    void SetCollider(Collider* collider) { activeCollider = collider; }
    void TrySetActiveCollider(Collider* collider);

    void OnTriggerEnter(const Contact& contact) override { Notice(DetectionType::Entry, contact); }
    void OnTriggerLeave(const Contact& contact) override { Notice(DetectionType::Exit, contact); }
    void OnContactStay(const Contact& contact) override { Notice(DetectionType::Stay, contact); }

private:
    void Notice(DetectionType type, const Contact& contact) {
        if (type == detectionType) TrySetActiveCollider(&contact.other);
    }
};
