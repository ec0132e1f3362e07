// The "A/B" tab: which test and variant this device has, and any other one instead, from the configuration's list or by
// two numbers. The choice is saved; whoever has read the old one in this run keeps that.
#pragma once

#include "engine/ui/TextField.h"
#include "sdk/core/config/AppConfigData.h"

namespace Harbleck::Utils::Debug::Console {

class ABTestVariantGroup : public Component {
public:
    Needed<Label> labelText;  // with {TEST_VARIANT_ID}
    Needed<Button> assignButton;
    AUTHORED(Component, labelText, assignButton)

    void Init(int testId, const AppConfigABTestVariant& variant);
};

// A test, which unfolds into its variants. One without any is assigned as a whole.
class ABTestGroup : public Component {
public:
    Needed<Label> textLabel;  // with {TEST_ID}, {TEST_COUNTRIES}, {TEST_PERCENTAGE} and {TEST_VARIANT_COUNT}
    Needed<ABTestVariantGroup> variantTemplate;
    Needed<SceneObject> expandedGroupObject;
    Needed<Button> expandButton, assignTestButton;
    Needed<Label> expandButtonText;
    AUTHORED(Component, textLabel, variantTemplate, expandedGroupObject, expandButton, assignTestButton,
             expandButtonText)

    void Init(const AppConfigABTest& test);

private:
    void OnClickExpandButton();
};

class ContentAB : public Component {
public:
    Needed<Label> currentTestIdLabelText, currentVariantIdLabelText;
    Needed<SceneObject> content;
    Needed<ABTestGroup> testTemplate;
    Needed<TextField> customTestInputField, customVariantInputField;
    Needed<Button> customTestAssignButton;
    AUTHORED(Component, currentTestIdLabelText, currentVariantIdLabelText, content, testTemplate, customTestInputField,
             customVariantInputField, customTestAssignButton)

protected:
    void OnCreate() override;
    void OnUpdate() override;

private:
    void InitEntries();
    void OnClickAssignCustomTestButton();
};

}  // namespace Harbleck::Utils::Debug::Console
