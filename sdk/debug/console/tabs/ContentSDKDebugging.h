// The tab "SDK Debugging", with a switch for each service that has called `SDKDebug::InitDebugService`. Switches are
// saved, and also show and hide the service's rows in "SDK Debugging Logs".
#pragma once

#include "engine/draw/text/Label.h"
#include "engine/ui/Graphic.h"
#include "sdk/core/SDKDebug.h"

namespace Harbleck::Utils::Debug::Console {

class SDKDebuggingEntry : public Component {
public:
    Needed<Label> textTitle, textButton;
    Needed<Image> img;
    AUTHORED(Component, textTitle, textButton, img)

    void Init(SDKDebug::ServiceName service);
    // Whether the service's switch in this tab is on. False if the tab has no switch for the service. If it has
    // several, the last one counts.
    static bool IsSwitchedOn(SDKDebug::ServiceName service);

    void Switch();
    OPERATIONS(Switch)

private:
    void ShowState();

    SDKDebug::ServiceName filter{};
    bool isEnabled = false;
};

class ContentSDKDebugging : public Component {
public:
    Needed<SDKDebuggingEntry> entryTemplate;
    Needed<SceneObject> tList;
    AUTHORED(Component, entryTemplate, tList)

    void Init();

private:
    void AddEntry(SDKDebug::ServiceName service);
};

}  // namespace Harbleck::Utils::Debug::Console
