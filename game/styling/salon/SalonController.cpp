#include "game/styling/salon/SalonController.h"

#include "engine/ui/Touches.h"
#include "game/core/services/AnalyticsTracker.h"

void SalonController::OnCreate() {
    BaseActivityController::OnCreate();
    AnalyticsTracker::TrackSceneVisit(NameOf(scene));
    exitBtn->Initialize(this, [this] { GoToRoom(); });
}

void SalonController::OnStart() {
    BaseActivityController::OnStart();
    Touches::SetMultiTouch(false);
}

// Switches multi-touch on again. This function is called however the player leaves the scene: by the button, the back
// key or a link.
void SalonController::OnDestroy() {
    Touches::SetMultiTouch(true);
    BaseActivityController::OnDestroy();
}
