// Tells the ad networks to hide their advert panels when the scene ends.
#pragma once

#include "engine/scene/SceneObject.h"

class PanelAdController : public Component {
public:
    static constexpr int STATE_DISABLED = 0, STATE_WAITING = 1, STATE_SHOWING = 2;

    bool animationOnClose = false;
    bool autoShow = true, autoClose = true;
    AUTHORED(Component, animationOnClose, autoShow, autoClose)

    int State() const { return state; }
    void Show() {}
    void Hide();
    OPERATIONS(Show, Hide)

protected:
    void OnStart() override;
    void OnDestroy() override;

private:
    int state = STATE_DISABLED;
    bool printLogs = false;
};
