#include "game/world/Collideable.h"

void CollisionDetector::OnTriggerEnter(const Contact& contact) {
    if (contact.other.trigger) return;
    if (toy)
        toy->OnTriggerEnter(contact);
    else if (bed)
        bed->OnTriggerEnter(contact);
}
