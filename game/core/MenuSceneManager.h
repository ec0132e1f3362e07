// Leads a scene that has no game of its own, only buttons to others. Such a button calls `LoadScene` with a name.
#pragma once

#include "game/core/MusicController.h"

class MenuSceneManager : public Component {
public:
    Track music = Track::None;
    std::string sceneBehind;  // where the back key leads; none: nowhere
    AUTHORED(Component, music, sceneBehind)

    // Behind the curtain. The first wish counts.
    void LoadScene(std::string name);
    OPERATIONS(LoadScene)

protected:
    void OnStart() override;
    void OnUpdate() override;

private:
    bool isLeaving = false;
};
