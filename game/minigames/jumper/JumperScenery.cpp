/*
 * Moves the background with the climb, fits the view to the screen's shape and colours the sun.
 * Each chunk derives its place afresh from the camera's height and the section index, so that
 * index must change together with the camera's jump back down.
 */
#include "game/minigames/jumper/JumperScenery.h"

#include "engine/ui/Canvas.h"

namespace Jumper {

void BackgroundChunk::Init(SceneObject* camera, float chunkHeight, float additionalOffset) {
    cameraTransform = camera;
    repositionDistance = chunkHeight;
    positionOffset = additionalOffset;
}

void BackgroundChunk::OnLateUpdate() {
    if (!cameraTransform) return;
    const int passed = jumperChunkIndex - chunkIndex;
    isActive = handOverHand ? isActive || passed <= visibilityDistance : std::abs(passed) <= visibilityDistance;
    // With a `visibilityDistance` of 2, section 0 becomes section 4 when the pet enters section 2.
    // This must precede the height below, which uses the new index.
    if (handOverHand && passed >= visibilityDistance) chunkIndex += 2 * visibilityDistance;

    // Camera height relative to this section's start. For section 1 and a distance of 12, a camera
    // at 15 in section 0 gives 3, and so does one at 3 in section 1.
    const float height = cameraTransform->Position().y + repositionDistance * float(jumperChunkIndex - chunkIndex);
    const auto& objects = Object()->Children();
    for (size_t i = 0; i < std::min(layers.size(), objects.size()); i++) {
        objects[i]->SetShown(isActive);
        if (isActive)
            objects[i]->SetLocalPosition({0, height * layers[i].distance + positionOffset, layers[i].distanceFromCam});
    }
}

void JumperCamera::OnCreate() {
    // Keep the scene's values before `FitToScreen` overwrites them, since it runs again after each
    // resize.
    wideHalfHeight = mainCam->halfHeight;
    groundPlace = groundObj->LocalPosition();
    groundScale = groundObj->LocalScale();
    Canvas::OnResized->Add(this, &JumperCamera::FitToScreen);
    FitToScreen();
}

void JumperCamera::FitToScreen() {
    const bool narrow = mainCam->Aspect() == 4.f / 3;
    mainCam->halfHeight = narrow ? camSize : wideHalfHeight;
    groundObj->SetLocalPosition(groundPlace + Vector3(0, narrow ? yAdjust : 0, 0));
    groundObj->SetLocalScale({groundScale.x, narrow ? groundScaleAdjust : groundScale.y, groundScale.z});
}

void JumperSun::OnUpdate() {
    if (gradientValue > 1) return;
    const float above = jumperToFollow->Position().y - Object()->Position().y;
    changeColor |= above > 0;
    if (!changeColor) return;
    sr->SetColor(targetColor.At(gradientValue));
    // The maximum keeps the progress when the pet drops: with a `targetDiff` of 4, 2 units above
    // give 0.5, and falling back to 1 leaves 0.5.
    gradientValue = std::max(gradientValue, above / targetDiff);
}

}  // namespace Jumper
