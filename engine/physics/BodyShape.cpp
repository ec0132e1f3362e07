/*
 * Measures solid shapes in world space, finds the body that carries a shape, and registers the
 * shape with the physics world once, when it is first enabled.
 */
#include "engine/physics/BodyShape.h"

#include "engine/physics/solid/BodyWorld.h"

bool SolidForm::IsNear(const SolidForm& other) const {
    constexpr float NEAR = 1e-4f;  // rounding errors of positions far from the origin are about this large
    return glm::distance(center, other.center) < NEAR && glm::distance(half, other.half) < NEAR &&
           glm::length(rotation - other.rotation) < NEAR;
}

MovingBody* BodyShape::Holder() const {
    // `hasHolder` tells a lost body from none at all; without it, a shape that has no body would
    // search its ancestors at every call.
    const bool hasLostIt = hasHolder && (!holder || holder->IsDying());
    if (hasLostIt || ancestryVersion != Object()->AncestryVersion()) {
        ancestryVersion = Object()->AncestryVersion();
        holder = GetInParents<Body>();
        hasHolder = holder;
    }
    return holder;
}

void BodyShape::OnEnable() {
    if (!std::exchange(isKnown, true)) BodyWorld::Current().Add(*this);
    BodyWorld::Current().ExpectNews();
}

SolidForm BodySphere::Form() const {
    // A sphere can't be stretched, so the largest scale counts: radius 0.5 at scale (1, -3, 2)
    // gives 1.5.
    const Vector3 scale = glm::abs(Object()->Scale());
    return {Object()->ToWorld(center), Object()->Rotation(), Vector3(radius * std::max({scale.x, scale.y, scale.z}))};
}

SolidForm BodyBox::Form() const {
    return {Object()->ToWorld(center), Object()->Rotation(), glm::abs(Object()->Scale() * size) / 2.f};
}
