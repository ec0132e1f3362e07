#include "engine/physics/BodyShape.h"

#include "engine/physics/Body.h"
#include "engine/physics/BodyWorld.h"

MovingBody* BodyShape::Holder() const {
    return GetInParents<Body>();
}

void BodyShape::OnEnable() {
    if (!std::exchange(isKnown, true)) BodyWorld::Current().Add(*this);
    BodyWorld::Current().ExpectNews();
}

Vector3 BodyShape::Reach() const {
    const SolidForm form = Form();
    if (Kind() == ShapeKind::Sphere) return form.half;
    const glm::mat3 turn(form.rotation);
    return glm::abs(turn[0]) * form.half.x + glm::abs(turn[1]) * form.half.y + glm::abs(turn[2]) * form.half.z;
}

SolidForm BodySphere::Form() const {
    const Vector3 scale = glm::abs(Object()->Scale());
    return {Object()->ToWorld(center), Object()->Rotation(), Vector3(radius * std::max({scale.x, scale.y, scale.z}))};
}

SolidForm BodyBox::Form() const {
    return {Object()->ToWorld(center), Object()->Rotation(), glm::abs(Object()->Scale() * size) / 2.f};
}
