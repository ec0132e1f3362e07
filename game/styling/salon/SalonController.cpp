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

// Multi-touch is restored here, since every way out of the scene ends here: the button, the back key, a link.
void SalonController::OnDestroy() {
    Touches::SetMultiTouch(true);
    BaseActivityController::OnDestroy();
}
