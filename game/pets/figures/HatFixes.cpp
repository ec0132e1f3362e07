/*
 * Both components rewrite the local scale of their own object, one repeatedly and one once.
 */
#include "game/pets/figures/HatFixes.h"

#include "engine/scene/SceneObject.h"

void HatFlipFix::OnLateUpdate() {
    const Vector3 scale = Object()->LocalScale();
    if (scale.x == -1) Object()->SetLocalScale({1, scale.y, scale.z});
}

void HatScaleFix::OnStart() {
    constexpr float HAT_PIXELS_PER_UNIT = 350;
    const auto texture = mRend->GetMaterial() ? mRend->GetMaterial()->GetTexture("_MainTex") : nullptr;
    // A texture of 700 by 350 pixels gives the scale (2, 1, 0).
    if (texture) Object()->SetLocalScale(Vector3(texture->Width(), texture->Height(), 0) / HAT_PIXELS_PER_UNIT);
}
