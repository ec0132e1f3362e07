// How a component hears that something bumps into the shapes of its own object or enters them. A component that wants
// to hear derives from IContactHandler as well; what happens to shapes of its children it hears only from handlers
// there.
#pragma once

#include "engine/physics/Collider.h"

struct Contact {
    Collider& own;
    Collider& other;
    Vector3 point;   // the first point where they met in this step
    Vector3 normal;  // towards the one who is told
    float speed;     // of one against the other, just before the impact
};

// Called after the fixed step, so handlers may move, switch and destroy whatever they like. The partner that hears of
// it second sees what the first one changed.
class IContactHandler {
public:
    virtual ~IContactHandler() = default;

    // Solid against solid; "stay" comes in every further step.
    virtual void OnContactBegin(const Contact&) {}
    virtual void OnContactStay(const Contact&) {}
    virtual void OnContactEnd(const Contact&) {}

    // One of the two is a trigger.
    virtual void OnTriggerEnter(const Contact&) {}
    virtual void OnTriggerStay(const Contact&) {}
    virtual void OnTriggerLeave(const Contact&) {}
};
