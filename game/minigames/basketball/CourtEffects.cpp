/*
 * Moves the camera around the local position it had when enabled, and keeps a shadow under another
 * object after that object has moved in the frame.
 */
#include "game/minigames/basketball/CourtEffects.h"

#include "engine/system/Clock.h"
#include "engine/system/Random.h"

namespace Basketball {

void CameraShake::OnEnable() {
    if (!camTransform) camTransform = Object();
    originalPos = camTransform->LocalPosition();
}

void CameraShake::OnUpdate() {
    // Once the duration has been clamped to 0, this puts the camera back exactly, without a
    // leftover offset.
    camTransform->SetLocalPosition(shakeDuration > 0 ? originalPos + Random::Shared().InSphere(shakeAmount)
                                                     : originalPos);
    shakeDuration = std::max(0.f, shakeDuration - Clock::DeltaTime() * decreaseFactor);
}

void FollowingShadow::OnLateUpdate() {
    const Vector3 above = transformToFollow->Position();
    const float floor = Object()->Position().y;
    Object()->SetPosition({above.x, floor, 0});
    // At 1.6 above the floor the shadow has its initial scale; at 4.6 above it, the factor is 1 +
    // 3 / 15 = 1.2.
    Object()->SetLocalScale(initialScale * (1 - (floor + 1.6f - above.y) / 15));
}

}  // namespace Basketball
