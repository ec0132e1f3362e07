// The tab "A/B". It shows the device's A/B test and variant, and lets a tester choose others, either from the
// configuration's list or by entering two numbers. The choice is saved, but services that have already read the old one
// keep it until the game is restarted.
#pragma once

#include "engine/ui/TextField.h"
#include "sdk/core/config/AppConfigData.h"

namespace Harbleck::Utils::Debug::Console {

class ABTestVariantGroup : public Component {
public:
    Needed<Label> label_text;  // contains the placeholder {TEST_VARIANT_ID}
    Needed<Button> assign_button;
    AUTHORED(Component, label_text, assign_button)

    void Init(int testId, const AppConfigABTestVariant& variant);
};

// A row for one A/B test, with an expandable list of its variants.
class ABTestGroup : public Component {
public:
    Needed<Label> text_label;  // contains {TEST_ID}, {TEST_COUNTRIES}, {TEST_PERCENTAGE} and {TEST_VARIANT_COUNT}
    Needed<ABTestVariantGroup> variant_template;
    Needed<SceneObject> expanded_group_object;
    Needed<Button> expand_button, assign_test_button;
    Needed<Label> expand_button_text;
    AUTHORED(Component, text_label, variant_template, expanded_group_object, expand_button, assign_test_button,
             expand_button_text)

    void Init(const AppConfigABTest& test);

private:
    void OnClickExpandButton();
};

class ContentAB : public Component {
public:
    Needed<Label> current_test_id_label_text, current_variant_id_label_text;
    Needed<SceneObject> content;
    Needed<ABTestGroup> test_template;
    Needed<TextField> custom_test_input_field, custom_variant_input_field;
    Needed<Button> custom_test_assign_button;
    AUTHORED(Component, current_test_id_label_text, current_variant_id_label_text, content, test_template,
             custom_test_input_field, custom_variant_input_field, custom_test_assign_button)

protected:
    void OnCreate() override;
    void OnUpdate() override;

private:
    void InitEntries();
    void OnClickAssignCustomTestButton();
};

}  // namespace Harbleck::Utils::Debug::Console
