/*
 * Builds a rigid body from the shapes handed over before a step, and rebuilds it when these
 * shapes, their geometry or the mass change. The rigid body's origin is the centre of mass, not
 * the position of the `Body`: `Place` adds `massCenter` and `EndStep` subtracts it. `Follow` must
 * run before `BeginStep`, since it creates or removes the rigid body that the step uses.
 */
#include "engine/physics/solid/Mover.h"

#include <algorithm>
#include <limits>

namespace Solid {

namespace {

btVector3 FreeAxes(Axes frozen) {
    return btVector3(!frozen.x, !frozen.y, !frozen.z);
}

// Converts a shape from world coordinates to coordinates relative to `pose`.
SolidForm SeenFrom(const Pose& pose, const SolidForm& form) {
    const Quaternion back = glm::conjugate(pose.rotation);
    Quaternion rotation = back * form.rotation;
    // `q` and `-q` are the same rotation, so one sign is chosen to make forms comparable.
    if (rotation.w < 0) rotation = -rotation;
    // Rotations below about 0.16 degrees become exactly none, because `MakeShapes` tests for
    // equality.
    if (rotation.w > 1 - 1e-6f) rotation = {1, 0, 0, 0};
    return {back * (form.center - pose.position), rotation, form.half};
}

// Weights each centre by the product of its half sizes. Products of 1 and 3 at x = 0 and x = 4
// give (0 + 12) / 4 = 3.
Vector3 MassCenter(const std::vector<SolidForm>& forms) {
    Vector3 sum{0};
    float volume = 0;
    for (const SolidForm& form : forms) {
        const float size = form.half.x * form.half.y * form.half.z;
        sum += form.center * size;
        volume += size;
    }
    return volume > 0 ? sum / volume : Vector3(0);
}

float SmallestHalf(const std::vector<SolidForm>& forms) {
    float smallest = forms.empty() ? 0 : std::numeric_limits<float>::max();
    for (const SolidForm& form : forms) smallest = std::min({smallest, form.half.x, form.half.y, form.half.z});
    return smallest;
}

}  // namespace

void Mover::DropDeadParts() {
    if (!std::ranges::all_of(occupant.parts, &Part::Shape)) TakeAway();
}

void Mover::Follow() {
    if (!body->IsMoved()) return TakeAway();
    body->NoticeMove();
    // The order counts too, as `forms[i]` belongs to `occupant.parts[i]`.
    const bool hasSameParts = rigid && occupant.parts == handed;
    if (!hasSameParts || HasNewForms() || mass != body->Mass())
        Build(hasSameParts);
    else if (moves != body->Moves())
        Place();
    if (std::ranges::any_of(handed, &Part::HasNewManner)) rest.Disturb();
    // Otherwise the next update would add the same parts again.
    handed.clear();
}

bool Mover::HasNewForms() const {
    for (size_t i = 0; i < forms.size(); i++) {
        const Part& part = *occupant.parts[i];
        // Compares geometry relative to the body, so a shape that merely moves along with it isn't
        // new.
        if (part.MayHaveNewForm() && !SeenFrom(body->Place(), part.Form()).IsNear(forms[i])) return true;
    }
    return false;
}

void Mover::Build(bool hasSameParts) {
    // Read before `MakeShapes`, which frees the former shapes.
    const int formerType = rigid ? rigid->getCollisionShape()->getShapeType() : -1;
    forms.clear();
    for (const Part* part : handed) forms.push_back(SeenFrom(body->Place(), part->Form()));
    mass = body->Mass();
    massCenter = MassCenter(forms);
    btCollisionShape* shape = MakeShapes();
    // If the type of shape has changed, replace the body: its collision algorithm doesn't fit the new shape.
    if (!hasSameParts || shape->getShapeType() != formerType) TakeAway();
    // Must come after `TakeAway`, which empties this list.
    occupant.parts = handed;
    btVector3 inertia;
    shape->calculateLocalInertia(mass, inertia);
    if (rigid) {
        space.Reshape(*rigid, *shape);
        rigid->setMassProps(mass, inertia);
    } else {
        rigid = std::make_unique<btRigidBody>(mass, nullptr, shape, inertia);
        rigid->setUserPointer(&occupant);
        // Switches off the gyroscopic forces that the library enables by default.
        rigid->setFlags(0);
    }
    rest.Disturb();
    Place();
}

btCollisionShape* Mover::MakeShapes() {
    solids.clear();
    for (size_t i = 0; i < forms.size(); i++) solids.push_back(MakeShape(handed[i]->Shape()->Kind(), forms[i].half));
    // A single shape needs no offset, because its centre is the centre of mass.
    if (forms.size() == 1 && forms[0].rotation == Quaternion(1, 0, 0, 0)) return solids[0].get();
    several = std::make_unique<btCompoundShape>();
    for (size_t i = 0; i < forms.size(); i++)
        several->addChildShape(ToBullet(forms[i].center - massCenter, forms[i].rotation), solids[i].get());
    return several.get();
}

void Mover::Place() {
    moves = body->Moves();
    const Pose& place = body->Place();
    // Don't use `setWorldTransform`: the physics library would then extend the body's bounding box over the whole path
    // from its old position.
    rigid->setCenterOfMassTransform(ToBullet(place.position + place.rotation * massCenter, place.rotation));
    rigid->isInWorld() ? space.updateSingleAabb(rigid.get()) : space.addRigidBody(rigid.get(), 1, -1);
    // Moving a sleeping body wakes it. Don't disturb an awake body: it could never fall asleep if a script sets its
    // position in every step.
    if (body->IsAsleep()) rest.Disturb();
}

void Mover::TakeAway() {
    if (!rigid) return;
    space.removeRigidBody(rigid.get());
    rigid = nullptr;
    occupant.parts.clear();
    if (body) body->Wake();
}

void Mover::BeginStep(float seconds) {
    if (!rigid) return;
    rest.Watch(*body, seconds);
    // Until `rest` is due, the body is marked active again in every step, so the check below
    // doesn't skip it.
    if (!rest.IsDue()) rigid->setActivationState(ACTIVE_TAG);
    if (!rigid->isActive()) return;

    rigid->setLinearFactor(FreeAxes(body->frozenPlace));
    rigid->setAngularFactor(FreeAxes(body->frozenTurn));
    // A thickness of 0 switches continuous collision detection off. For a fast body with half
    // sizes (0.5, 0.1, 0.5), the library checks the path once the body moves more than 0.1 in a
    // step, using a sphere of radius 0.08.
    const float thickness = body->fast ? SmallestHalf(forms) : 0;
    rigid->setCcdMotionThreshold(thickness);
    rigid->setCcdSweptSphereRadius(thickness * 0.8f);
    body->ApplyForces(seconds);
    rigid->setLinearVelocity(ToBullet(body->Velocity()));
    rigid->setAngularVelocity(ToBullet(body->AngularVelocity()));
    // Comes after `setAngularVelocity`, which would overwrite the effect of the impulse.
    rigid->applyTorqueImpulse(ToBullet(body->TakeSpinImpulse()));
}

void Mover::EndStep() {
    if (!rigid) return;
    if (rigid->isActive()) {
        body->Wake();
        body->SetVelocity(FromBullet(rigid->getLinearVelocity()));
        body->SetAngularVelocity(FromBullet(rigid->getAngularVelocity()));
        const btTransform& place = rigid->getWorldTransform();
        const Quaternion rotation = FromBullet(place.getRotation());
        // With `massCenter` (0, 1, 0) and no rotation, a rigid body at height 5 puts the body at
        // height 4.
        body->MoveTo({FromBullet(place.getOrigin()) - rotation * massCenter, rotation});
    } else if (!body->IsAsleep()) {
        body->FallAsleep();
        rigid->setLinearVelocity({0, 0, 0});
        rigid->setAngularVelocity({0, 0, 0});
    }
    rest.Remember(*body);
}

}  // namespace Solid
