#include "game/world/portal/CameraPause.h"

#include "engine/system/Clock.h"
#include "game/world/CameraMovement.h"

Sequence CameraPause::BeginAt(float x, float time) {
    const Ref<CameraMovement> camera = CameraMovement::Instance();
    if (!camera) co_return;
    const auto hasArrived = std::make_shared<bool>(false);
    camera->MoveCameraTo(
        x, time, [hasArrived] { *hasArrived = true; }, true);
    // Wait only for a limited time: if another camera movement replaces this one, `hasArrived` is never set.
    const double latest = Clock::Time() + time;
    while (!*hasArrived && Clock::Time() < latest) co_await NextFrame();
    if (*hasArrived) camera->SetOn(false);
}

void CameraPause::End() {
    CameraMovement* camera = CameraMovement::Instance();
    if (!camera || camera->IsOn()) return;
    camera->ClearTouch();
    camera->SetOn(true);
}
