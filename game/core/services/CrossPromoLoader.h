// The game's way to the panel that promotes the makers' other games. A child never sees it: asking for it shows
// nothing.
#pragma once

#include "game/core/flow/Singleton.h"
#include "sdk/core/ads/PanelAdController.h"

class CrossPromoLoader : public MonoSingleton<CrossPromoLoader> {
public:
    AUTHORED(Component)

    static void ShowPromoPanel(bool /*autoShow*/ = true) { Instance(); }
    // `autoShow` says whether the panel may come back by itself.
    static void HidePromoPanel(bool autoShow = false);

    // That of the present scene, if it has one.
    PanelAdController* PanelAd();

protected:
    void OnCreate() override;

private:
    Ref<PanelAdController> panelAd;
};
