/*
 * Drives the 3D and the 2D world with the same fixed step and keeps a separate `PairBook` for
 * each. `Step` lets both worlds finish before either book calls its handlers, so a handler finds
 * both equally far advanced. Searches go to the 3D world alone.
 */
#include "engine/physics/Physics.h"

#include "engine/physics/FlatWorld.h"
#include "engine/physics/solid/BodyWorld.h"
#include "engine/system/Clock.h"
#include "engine/system/PerRun.h"

namespace {

PerRun<PairBook> solidPairs, flatPairs;

template <class Call>
void EachBlendedBody(Call call) {
    for (const ComponentClass* kind : {&ComponentClass::Of<Body>(), &ComponentClass::Of<FlatBody>()})
        for (Component* component : kind->instances) {
            MovingBody& body = static_cast<MovingBody&>(*component);
            if (body.blended && !body.IsAsleep() && body.IsMoved()) call(body);
        }
}

}  // namespace

bool Physics::SphereTouches(Vector3 center, float radius, uint32_t layers) {
    return BodyWorld::Current().SphereTouches(center, radius, layers);
}

std::vector<RayHit> Physics::Ray(Vector3 from, Vector3 direction, float length, uint32_t layers) {
    // `direction` may have any length except zero, because it is normalized before `length` is
    // applied.
    return BodyWorld::Current().Ray(from, from + glm::normalize(direction) * length, layers);
}

void Physics::BeginSteps() {
    EachBlendedBody([](MovingBody& body) { body.ShowAtStep(); });
}

void Physics::Step() {
    BodyWorld::Current().Step(Clock::FIXED_STEP, *solidPairs);
    FlatWorld::Current().Step(Clock::FIXED_STEP, *flatPairs);
    solidPairs->Tell();
    flatPairs->Tell();
}

void Physics::EndSteps() {
    // If a quarter of a fixed step has passed since the last one, `share` is 0.25.
    const float share = std::clamp(float((Clock::Time() - Clock::FixedTime()) / Clock::FIXED_STEP), 0.f, 1.f);
    EachBlendedBody([share](MovingBody& body) { body.ShowBetweenSteps(share); });
}
