/*
 * Changes the camera's framing with tweens that run side by side for `sizeChangeTime`: this object
 * moves, the visible height changes, and the camera child returns to its rest position. The
 * animator is off meanwhile, so that it doesn't compete with the tweens for the child. When the
 * height tween ends, the animator is switched on again with the clip of the new position.
 */
#include "game/dance/battle/stage/CameraController.h"

#include "engine/scene/SceneObject.h"
#include "engine/scene/Tween.h"
#include "engine/system/Log.h"

namespace DancingMinigameV2 {

void CameraController::SetCameraPosition(CameraPosition position) {
    const bool isEpic = position == CameraPosition::EpicMoment;
    if (position == target)
        return Log::Error(isEpic ? "Camera already in epic moment position" : "Camera already in idle position");
    // Set before the tweens start, so a repeated request is refused even while the camera is still
    // on its way.
    target = position;
    animator->SetOn(false);

    const TweenOptions gently{.ease = Ease::InOutSine};
    Tween::Cancel(Object());
    Tween::Move(Object(), isEpic ? epicMomentCameraPos : idleCameraPos, sizeChangeTime, gently);
    Tween::Value(this, mainCamera->halfHeight, isEpic ? epicMomentSize : startSize, sizeChangeTime,
                 [this](float size) { mainCamera->halfHeight = size; },
                 {.ease = gently.ease, .then = [this] { CameraMovementCompleted(); }});

    // Return the camera from its swaying to its rest position, so that the next clip starts without a jump.
    Tween::Cancel(mainCamera->Object());
    Tween::MoveLocal(mainCamera->Object(), Vector3(0), sizeChangeTime, gently);
    Tween::TurnTo(mainCamera->Object(), 0, sizeChangeTime, gently);
}

void CameraController::CameraMovementCompleted() {
    animator->SetOn(true);
    const std::string& clip = target == CameraPosition::EpicMoment ? epicCameraAnimName : idleCameraAnimName;
    if (!clip.empty()) animator->Play(clip);
}

}  // namespace DancingMinigameV2
