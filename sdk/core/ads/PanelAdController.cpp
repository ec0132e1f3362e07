/*
 * Asks the ad services to hide their panels when it is destroyed with `autoClose` set; with
 * `autoShow` set, starting only moves its own state from disabled to waiting.
 */
#include "sdk/core/ads/PanelAdController.h"

#include "sdk/core/SDKDebug.h"
#include "sdk/core/VemraLogger.h"
#include "sdk/core/ads/AdServices.h"

void PanelAdController::OnStart() {
    if (autoShow && state == STATE_DISABLED) state = STATE_WAITING;
    using Harbleck::Utils::Debug::SDKDebug;
    printLogs = SDKDebug::IsServiceInTestMode(SDKDebug::VemraAds);
}

void PanelAdController::OnDestroy() {
    if (autoClose) Hide();
}

void PanelAdController::Hide() {
    if (printLogs) VemraLogger::Log("PanelAdController.Hide");
    Harbleck::AdServices::HidePanelAd(animationOnClose);
    state = STATE_DISABLED;
}
