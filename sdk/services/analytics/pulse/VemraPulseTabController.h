// The analytics tab of the debug console. It shows the player's id and the server's settings for each event.
#pragma once

#include "engine/scene/SceneObject.h"
#include "engine/ui/TextField.h"
#include "sdk/debug/console/Rows.h"

namespace Harbleck::VemraPulsePackage {

class VemraPulseTabController : public Component {
public:
    Needed<TextField> percentageInputField;
    Needed<Utils::Debug::Console::LogEntry> eventEntry;
    Needed<SceneObject> eventContentsParent;
    Needed<Label> userIDText;
    AUTHORED(Component, percentageInputField, eventEntry, eventContentsParent, userIDText)

    void OnClickUserId();
    void SetCurrentValue();
    OPERATIONS(OnClickUserId, SetCurrentValue)

protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    void Refresh();
    void ShowUserId();

    bool eventsAdded = false;
};

}  // namespace Harbleck::VemraPulsePackage
