/*
 * Tracks the visit and sets up the exit button when the scene is created, then limits input to one
 * touch from the scene's start until its destruction.
 */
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

// Allows multi-touch again when the player leaves the scene.
void SalonController::OnDestroy() {
    Touches::SetMultiTouch(true);
    BaseActivityController::OnDestroy();
}
