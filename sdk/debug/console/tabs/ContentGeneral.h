// The tab "General": the performance pop-up, the game's speed, information about the build, the app's icon, and
// outlines around everything that can be tapped.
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

    // Called when the game starts. Shows the performance pop-up if the tester has switched it on earlier.
    void Init();

    void EnablePopUp();
    void DisablePopUp();
    void OnClick();  // switches the performance pop-up on or off
    void CopyInfo();
    void IncreaseGameSpeed(float step);
    // Despite its name, this adds `step` to the game's speed. Therefore `step` must be negative.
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
