// Conversions between the engine's types and those of the Bullet physics library.
#pragma once

#include <btBulletDynamicsCommon.h>

#include <memory>

#include "engine/physics/BodyShape.h"

namespace Solid {

inline btVector3 ToBullet(Vector3 v) {
    return {v.x, v.y, v.z};
}
inline btQuaternion ToBullet(Quaternion q) {
    return {q.x, q.y, q.z, q.w};
}
inline btTransform ToBullet(Vector3 position, Quaternion rotation) {
    return btTransform(ToBullet(rotation), ToBullet(position));
}
inline Vector3 FromBullet(const btVector3& v) {
    return {v.x(), v.y(), v.z()};
}
inline Quaternion FromBullet(const btQuaternion& q) {
    // The library's constructor takes `w` last, this one takes it first.
    return {q.w(), q.x(), q.y(), q.z()};
}

// `half` holds half the edge lengths of a box, so a cube with edges of 2 has (1, 1, 1). A sphere
// uses only `half.x`, as its radius. The caller must keep the result alive while a collision
// object uses it.
inline std::unique_ptr<btConvexShape> MakeShape(ShapeKind kind, Vector3 half) {
    if (kind == ShapeKind::Sphere) return std::make_unique<btSphereShape>(half.x);
    return std::make_unique<btBoxShape>(ToBullet(half));
}

}  // namespace Solid
