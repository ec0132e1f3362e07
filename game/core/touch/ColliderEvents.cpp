/*
 * Passes the contacts of one collider on to registered handlers. Collisions and triggers each have
 * their own state, filter and handlers, but both go through `Raise`, which drops a contact if
 * events are paused or disabled, if it belongs to another collider of the object, or if the filter
 * rejects it.
 */
#include "game/core/touch/ColliderEvents.h"

#include "engine/system/Log.h"

void ColliderEventsBase::OnCreate() {
    if (!collider) {
        const auto own = Object()->GetAll<Collider>();
        const auto found = std::ranges::find_if(own, [this](const Collider* each) { return IsOwnKind(each->Kind()); });
        if (found != own.end()) collider = *found;
    }
    if (collider) return;
    Log::Error("Missing collider... ColliderEvents is disabled.");
    // This is final: `Pause` and `Resume` both leave the state `Disabled` unchanged.
    collisions.state = triggers.state = ColliderEventState::Disabled;
}

int ColliderEventsBase::RegisterCollisionEvent(CollisionEvent type, Referable* owner, std::function<void()> callback) {
    return collisions.events[int(type)].Add(owner, std::move(callback));
}
int ColliderEventsBase::RegisterTriggerEvent(TriggerEvent type, Referable* owner, std::function<void()> callback) {
    return triggers.events[int(type)].Add(owner, std::move(callback));
}

// Removes the handlers only. The filters stay, and still apply to handlers that are added later.
void ColliderEventsBase::ClearEvents() {
    for (Kind* kind : {&collisions, &triggers})
        for (Event<>& event : kind->events) event.Clear();
}

void ColliderEventsBase::PauseEvents() {
    Pause(collisions);
    Pause(triggers);
}
void ColliderEventsBase::UnpauseEvents() {
    Resume(collisions);
    Resume(triggers);
}

void ColliderEvents::UnpauseEvents() {
    isPaused = false;
    // Also resumes a kind that was paused on its own, for example by `PauseTriggerEvents`.
    ColliderEventsBase::UnpauseEvents();
}

// Events that are disabled because the object has no collider must not become `Paused`: `Resume` would enable them.
void ColliderEventsBase::Pause(Kind& kind) {
    if (kind.state == ColliderEventState::Enabled) kind.state = ColliderEventState::Paused;
}
void ColliderEventsBase::Resume(Kind& kind) {
    if (kind.state == ColliderEventState::Paused) kind.state = ColliderEventState::Enabled;
}

void ColliderEventsBase::Raise(Kind& kind, int event, const Contact& contact) {
    if (IsPaused() || kind.state != ColliderEventState::Enabled || &contact.own != collider.Get()) return;
    // An empty filter lets every object through.
    if (kind.filter.IsEmpty() || kind.filter.IsCarriedBy(*contact.other.Object())) kind.events[event]();
}

void CollisionBase::TrySetActiveCollider(Collider* collider) {
    // A collider that isn't in the list leaves the previous `activeCollider` in place.
    if (!checkOnlySelected || std::ranges::find(colliders, collider, &Ref<Collider>::Get) != colliders.end())
        activeCollider = collider;
}
