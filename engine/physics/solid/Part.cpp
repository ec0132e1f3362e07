/*
 * Decides in each update how a shape appears in the library: as a static object, as part of the
 * moving body in `carrier`, or not at all. `Follow` calls `Look` to record what has changed, and
 * then `StandAlone` or `TakeAway` to act on it.
 */
#include "engine/physics/solid/Part.h"

namespace Solid {

void Part::Follow() {
    carrier = nullptr;
    if (!shape->IsThere()) return TakeAway();
    MovingBody* holder = shape->Holder();
    if (holder && !holder->collides) return TakeAway();
    Look(holder);
    // A trigger stands alone even on a moved body, so its own object has to follow in each update.
    if (!manner.isHolderMoved || manner.trigger) return StandAlone();
    TakeAway();
    carrier = holder;
}

void Part::Look(MovingBody* holder) {
    const SceneObject& object = *shape->Object();
    const Manner newManner{holder, holder && holder->IsMoved(), shape->trigger, object.Layer(), shape->surface};
    const Measures newMeasures{object.PlaceVersion(), shape->center, shape->Size()};
    hasNewManner = std::exchange(manner, newManner) != newManner;
    mayHaveNewForm = std::exchange(measures, newMeasures) != newMeasures;
    if (mayHaveNewForm) form = shape->Form();
}

void Part::StandAlone() {
    const bool isNew = !alone;
    // Compares with `standing`, not with the previous `form`, so that many tiny moves add up until
    // they count.
    if (!isNew && !hasNewManner && (!mayHaveNewForm || form.IsNear(standing))) return;
    if (isNew) {
        alone = std::make_unique<btCollisionObject>();
        alone->setUserPointer(&occupant);
    }
    if (isNew || form.half != standing.half) {
        solid = MakeShape(shape->Kind(), form.half);
        space.Reshape(*alone, *solid);
    }
    standing = form;
    using Flags = btCollisionObject::CollisionFlags;
    alone->setCollisionFlags(Flags::CF_STATIC_OBJECT | (manner.trigger ? Flags::CF_NO_CONTACT_RESPONSE : 0));
    alone->setWorldTransform(ToBullet(form.center, form.rotation));
    alone->setActivationState(ACTIVE_TAG);
    isNew ? space.addCollisionObject(alone.get(), 1, -1) : space.updateSingleAabb(alone.get());
}

void Part::TakeAway() {
    // The library must let go of the object before it is freed.
    if (alone) space.removeCollisionObject(alone.get());
    alone = nullptr;
}

}  // namespace Solid
