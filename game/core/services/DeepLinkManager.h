// The game's own ear for links: one that ends in "?Intro" leads to the welcome screen, from wherever the player is. It
// stands in the first scene and stays.
#pragma once

#include "game/core/flow/Singleton.h"

class DeepLinkManager : public MonoSingleton<DeepLinkManager> {
public:
    AUTHORED(Component)

    std::string deeplinkURL = "[none]";  // the last one

    void ProcessDeepLinkActivation(const std::string& url);
    void ProcessOpenGame();

protected:
    void OnCreate() override;
};
