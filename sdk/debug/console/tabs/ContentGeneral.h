// The "General" tab: the performance pop-up, the speed of the game, where this build comes from, the app's icon, and
// outlines around all that can be tapped.
#pragma once

#include <vector>

#include "engine/ui/TextField.h"

namespace Harbleck::Utils::Debug::Console {

class ContentGeneral : public Component {
public:
    Needed<Label> performanceMonitorEnableButtonText, buildInfoText, copyInfoText;
    Needed<SceneObject> popUpTemplate, hitboxTemplate;
    Needed<TextField> gameSpeedInput;
    Needed<DropDown> alternativeIconsDropdown;
    AUTHORED(Component, performanceMonitorEnableButtonText, buildInfoText, copyInfoText, popUpTemplate, hitboxTemplate,
             gameSpeedInput, alternativeIconsDropdown)

    // By the console, long before anybody opens it: a pop-up that was switched on comes back at every start.
    void Init();

    void EnablePopUp();
    void DisablePopUp();
    void OnClick();  // the pop-up's switch
    void CopyInfo();
    void IncreaseGameSpeed(float step);
    // Also adds the step, which is below zero.
    void DecreaseGameSpeed(float step) { IncreaseGameSpeed(step); }
    void SetAlternateIcon();
    void TryShowAllButtonsClickArea();
    void RemoveAllHitboxes();
    OPERATIONS(DisablePopUp, OnClick, CopyInfo, IncreaseGameSpeed, DecreaseGameSpeed, SetAlternateIcon,
               TryShowAllButtonsClickArea, RemoveAllHitboxes)

protected:
    void OnCreate() override;
    void OnEnable() override;

private:
    void LabelSwitch();
    void ChangeGameSpeed(std::string text);

    Ref<SceneObject> popUp;
    std::vector<Ref<SceneObject>> hitboxes;
};

}  // namespace Harbleck::Utils::Debug::Console
