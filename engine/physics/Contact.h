// The contacts between shapes. A component that implements `IContactHandler` is notified when a shape of its own object
// touches another shape. Shapes of child objects don't count.
#pragma once

#include "engine/physics/Collider.h"

struct Contact {
    Collider& own;
    Collider& other;
    Vector3 point;   // the first point of contact in this step
    Vector3 normal;  // points towards the object that is notified
    float speed;     // relative speed just before the impact
};

// The handlers are called after each fixed step, so they may move, switch off and destroy objects. Both objects of a
// contact are notified, the second one after the first one's handler has run.
class IContactHandler {
public:
    virtual ~IContactHandler() = default;

    // Contacts between solid shapes. `OnContactStay` is called in every further step while the shapes touch.
    virtual void OnContactBegin(const Contact&) {}
    virtual void OnContactStay(const Contact&) {}
    virtual void OnContactEnd(const Contact&) {}

    // Contacts in which at least one shape is a trigger.
    virtual void OnTriggerEnter(const Contact&) {}
    virtual void OnTriggerStay(const Contact&) {}
    virtual void OnTriggerLeave(const Contact&) {}
};
