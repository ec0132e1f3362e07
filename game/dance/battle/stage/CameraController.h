// Moves the camera closer to the dancers for the finale of a dance battle, and back afterwards.
#pragma once

#include "engine/draw/Animator.h"
#include "engine/draw/Camera.h"

namespace DancingMinigameV2 {

enum class CameraPosition { Idle, EpicMoment };

class CameraController : public Component {
public:
    Needed<Camera> mainCamera;  // must be a child of this object: this object is moved, while the child sways
    Needed<Animator> animator;
    float sizeChangeTime = 1;
    float startSize = 5, epicMomentSize = 4;
    Vector3 idleCameraPos{0}, epicMomentCameraPos{0};
    std::string idleCameraAnimName, epicCameraAnimName;  // clips that let the camera sway; empty for no swaying
    AUTHORED(Component, mainCamera, animator, sizeChangeTime, startSize, epicMomentSize, idleCameraPos,
             epicMomentCameraPos, idleCameraAnimName, epicCameraAnimName)

    // Logs an error if the camera is already at this position or on its way there.
    void SetCameraPosition(CameraPosition position);

protected:
    void OnStart() override { mainCamera->halfHeight = startSize; }

private:
    void CameraMovementCompleted();

    CameraPosition target = CameraPosition::Idle;
};

}  // namespace DancingMinigameV2
