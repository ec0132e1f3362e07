/*
 * Keeps the loader alive across scenes, and finds the advert panel on demand to hide it and set
 * whether it may reappear.
 */
#include "game/core/services/CrossPromoLoader.h"

void CrossPromoLoader::OnCreate() {
    MonoSingleton::OnCreate();
    if (IsInstance()) Object()->Survive();
}

void CrossPromoLoader::HidePromoPanel(bool autoShow) {
    PanelAdController* panel = Instance() ? Instance()->PanelAd() : nullptr;
    if (!panel) return;
    panel->Hide();
    panel->autoShow = autoShow;
}

PanelAdController* CrossPromoLoader::PanelAd() {
    if (!panelAd) panelAd = Scene::Find<PanelAdController>();
    return panelAd;
}
