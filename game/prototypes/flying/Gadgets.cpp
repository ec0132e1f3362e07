/*
 * Lets gadgets worn by the pet act on coins, power-ups and obstacles nearby. The attractor keeps a
 * list through its trigger events and pulls the listed objects closer after the normal updates.
 * The laser builds on the line's pulse: the base class hides an expired line, then calls
 * UpdateCall, where the laser times its next shot.
 */
#include "game/prototypes/flying/Gadgets.h"

#include "engine/scene/Maths.h"
#include "engine/system/Clock.h"
#include "game/prototypes/flying/FlyingGameManager.h"
#include "game/prototypes/flying/Obstacles.h"

namespace Flying {

void CoinAtractor::OnTriggerEnter(const Contact& contact) {
    SceneObject* other = contact.other.Object();
    if (other->HasTag("Coin") || other->HasTag("PowerUp")) closeObjects.push_back(other);
}

void CoinAtractor::OnTriggerLeave(const Contact& contact) {
    std::erase_if(closeObjects, [&](const auto& object) { return object.Get() == contact.other.Object(); });
}

void CoinAtractor::OnLateUpdate() {
    // An object can be destroyed while it is listed, and its empty reference must be gone before
    // the loop uses it.
    std::erase_if(closeObjects, [](const auto& object) { return !object; });
    const Vector3 here = Object()->Position();
    for (const auto& object : closeObjects) {
        const float distance = glm::distance(object->Position(), here);
        if (distance == 0) continue;
        // With force 1 and gravityForce 2, the speed is 0.25 units per second at distance 4, but 4
        // at distance 1.
        const float step = force * Clock::DeltaTime() * std::pow(gravityForce / distance, 2.f);
        object->SetPosition(Maths::MoveTowards(object->Position(), here, step));
    }
}

void LineRendererController::DrawLineToPoint(Vector3 point) {
    ShowLine(true);
    lineRenderer->SetPoints(std::array{Object()->Position(), point});
}

void LineRendererController::ShowLine(bool shown) {
    isShowed = shown;
    lineRenderer->startColor = lineRenderer->endColor = shown ? color : CLEAR;
}

void LineRendererController::OnUpdate() {
    if (timer >= pulseDuration) {
        timer = 0;
        ShowLine(false);
    } else if (isShowed) {
        timer += Clock::DeltaTime();
    }
    UpdateCall();
}

void DestructionLaser::UpdateCall() {
    if ((shootingTimer += Clock::DeltaTime()) < shootingInterval) return;
    shootingTimer = 0;
    Shoot();
}

void DestructionLaser::Shoot() {
    constexpr Vector3 REACH{10, 0, 0}, OUT_OF_SIGHT{100, 0, 0};
    const Vector3 from = Object()->Position();
    for (const TouchShape* shape : TouchShape::FindAlong(from, from + REACH)) {
        if (!shape->Object()->HasTag("Obstacle")) continue;
        DrawLineToPoint(from + REACH * shape->OutlineNow().FirstHit(from, from + REACH).value_or(0));
        return FlyingGameManager::Instance()->CoinCollected(shape->GetInParents<ObstacleInitialization>()->Object());
    }
    DrawLineToPoint(from + OUT_OF_SIGHT);
}

}  // namespace Flying
