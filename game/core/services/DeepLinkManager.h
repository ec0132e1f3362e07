// Handles links that open the game: one that ends with "?Intro" opens the welcome screen from any scene. The object is
// created in the first scene and kept when other scenes load.
#pragma once

#include "engine/scene/Event.h"
#include "engine/system/PerRun.h"
#include "game/core/flow/Singleton.h"

class DeepLinkManager : public MonoSingleton<DeepLinkManager> {
public:
    AUTHORED(Component)

    std::string deeplinkURL = "[none]";  // the link that was opened last

    // Raised before a link closes the current scene, which may have something to save.
    inline static PerRun<Event<>> OnClosingScene;

    void ProcessDeepLinkActivation(const std::string& url);
    void ProcessOpenGame();

protected:
    void OnCreate() override;
};
