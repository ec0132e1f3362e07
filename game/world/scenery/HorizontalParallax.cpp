/*
 * Computes the layer's x afresh in each late update from the target's x, instead of adding up
 * movements, so errors can't accumulate.
 */
#include "game/world/scenery/HorizontalParallax.h"

#include "engine/draw/Camera.h"
#include "engine/scene/SceneObject.h"

void HorizontalParallax::OnCreate() {
    if (resetTargetLastX) m_targetLastX = Object()->LocalPosition().x;
}

void HorizontalParallax::OnLateUpdate() {
    if (!target && Camera::Main()) target = Camera::Main()->Object();
    if (!target) return;
    const Vector3 position = Object()->LocalPosition();
    // With `rate` 0.5 and a base x of 3, a target at x = 10 puts the layer at 8.
    Object()->SetLocalPosition({target->LocalPosition().x * rate + m_targetLastX, position.y, position.z});
}
