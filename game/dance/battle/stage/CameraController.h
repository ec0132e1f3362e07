// The camera's rig. It goes closer for the epic moment and back; wherever it has arrived, a clip sways the camera on
// it.
#pragma once

#include "engine/draw/Animator.h"
#include "engine/draw/Camera.h"

namespace DancingMinigameV2 {

enum class CameraPosition { Idle, EpicMoment };

class CameraController : public Component {
public:
    Needed<Camera> mainCamera;  // below this object, at rest in its middle
    Needed<Animator> animator;
    float sizeChangeTime = 1;
    float startSize = 5, epicMomentSize = 4;
    Vector3 idleCameraPos{0}, epicMomentCameraPos{0};
    std::string idleCameraAnimName, epicCameraAnimName;  // may be empty
    AUTHORED(Component, mainCamera, animator, sizeChangeTime, startSize, epicMomentSize, idleCameraPos,
             epicMomentCameraPos, idleCameraAnimName, epicCameraAnimName)

    // Refused where it is, or is going, already.
    void SetCameraPosition(CameraPosition position);

protected:
    void OnStart() override { mainCamera->halfHeight = startSize; }

private:
    void CameraMovementCompleted();

    CameraPosition target = CameraPosition::Idle;
};

}  // namespace DancingMinigameV2
