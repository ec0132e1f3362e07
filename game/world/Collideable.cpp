/*
 * Passes contacts with shapes that aren't triggers to the toy, or without one to the bed.
 */
#include "game/world/Collideable.h"

void CollisionDetector::OnCreate() {
    if (!toy && !bed) toy = GetInParents<ToyBase>();
}

void CollisionDetector::OnTriggerEnter(const Contact& contact) {
    if (contact.other.trigger) return;
    if (toy)
        toy->OnTriggerEnter(contact);
    else if (bed)
        bed->OnTriggerEnter(contact);
}
