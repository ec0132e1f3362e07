// The panel with adverts for the developers' other games. It stays hidden, since this game has no adverts.
#pragma once

#include "game/core/flow/Singleton.h"
#include "sdk/core/ads/PanelAdController.h"

class CrossPromoLoader : public MonoSingleton<CrossPromoLoader> {
public:
    AUTHORED(Component)

    static void ShowPromoPanel(bool /*autoShow*/ = true) { Instance(); }
    // `autoShow`: whether the panel may appear again automatically.
    static void HidePromoPanel(bool autoShow = false);

    // The panel of the current scene; null if there is none.
    PanelAdController* PanelAd();

protected:
    void OnCreate() override;

private:
    Ref<PanelAdController> panelAd;
};
