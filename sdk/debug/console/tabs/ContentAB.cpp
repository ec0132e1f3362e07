/*
 * Fills the tab with a row for each configured A/B test as soon as the configuration is loaded,
 * and passes the tester's choice to `ABTesting::Assign`. Tests with variants unfold a list with a
 * button for each variant, while tests without any are assigned directly. The current numbers are
 * read again in each update, so a choice made by any of the buttons shows up without a
 * notification.
 */
#include "sdk/debug/console/tabs/ContentAB.h"

#include "engine/scene/SceneObject.h"
#include "engine/system/Culture.h"
#include "engine/system/Text.h"
#include "sdk/core/config/ABTesting.h"
#include "sdk/core/config/AppConfig.h"

namespace Harbleck::Utils::Debug::Console {

static constexpr Color UNFOLDED{0.5f, 0.5f, 0.5f, 1};

// Replaces the placeholder in the label's present text, so several calls can fill one label in
// turn. A filled placeholder is gone, so each copy of a template can be filled only once.
static void FillIn(Label& label, std::string_view placeholder, std::string_view value) {
    label.SetText(Text::Replace(label.Text(), placeholder, value));
}

void ABTestVariantGroup::Init(int testId, const AppConfigABTestVariant& variant) {
    FillIn(*label_text, "{TEST_VARIANT_ID}", std::to_string(variant.variant_id));
    // The lambda holds its own copy of the variant, so the button doesn't depend on the
    // configuration's list staying in place.
    assign_button->OnClick.Add(this, [=] { ABTesting::Assign(testId, variant.variant_id, variant.parameters); });
}

void ABTestGroup::Init(const AppConfigABTest& test) {
    FillIn(*text_label, "{TEST_ID}", std::to_string(test.test_id));
    FillIn(*text_label, "{TEST_COUNTRIES}", test.enabled_countries);
    FillIn(*text_label, "{TEST_PERCENTAGE}", Culture::Current().WritePercent(test.percentage, 2));
    FillIn(*text_label, "{TEST_VARIANT_COUNT}", std::to_string(test.variants.size()));
    for (const AppConfigABTestVariant& variant : test.variants)
        Copy(variant_template, expanded_group_object)->Init(test.test_id, variant);
    // Exactly one of the two buttons is shown. A test without variants is assigned as variant 0
    // with empty parameters.
    expand_button->Object()->SetShown(!test.variants.empty());
    expand_button->OnClick.Add(this, &ABTestGroup::OnClickExpandButton);
    assign_test_button->Object()->SetShown(test.variants.empty());
    assign_test_button->OnClick.Add(this, [testId = test.test_id] { ABTesting::Assign(testId, 0, ""); });
}

void ABTestGroup::OnClickExpandButton() {
    // The group's own visibility is the only record of the state; the button's colour and sign are
    // derived from it.
    const bool expanded = !expanded_group_object->IsShownItself();
    expanded_group_object->SetShown(expanded);
    expand_button->Get<Image>()->SetColor(expanded ? UNFOLDED : WHITE);
    expand_button_text->SetText(expanded ? "-" : "+");
}

void ContentAB::OnCreate() {
    custom_test_assign_button->OnClick.Add(this, &ContentAB::OnClickAssignCustomTestButton);
    // If the configuration is already loaded, build the rows now instead of waiting for a change
    // of state.
    if (AppConfig::State() == AppConfig::STATE_LOADED) return InitEntries();
    AppConfig::OnStateChanged->Add(this, [this](int state) {
        if (state == AppConfig::STATE_LOADED) InitEntries();
    });
}

// Removes the old rows first, so that loading the configuration again doesn't duplicate them. The
// loop ends only because `Destroy` takes the child off the list at once.
void ContentAB::InitEntries() {
    while (!content->Children().empty()) content->Children().back()->Destroy();
    for (const AppConfigABTest& test : AppConfig::Settings().ab_tests.tests) Copy(test_template, content)->Init(test);
}

void ContentAB::OnUpdate() {
    current_test_id_label_text->SetText(std::to_string(ABTesting::TestId()));
    current_variant_id_label_text->SetText(std::to_string(ABTesting::VariantId()));
    // Checks only that both fields have text; whether they contain numbers is decided on the
    // click.
    custom_test_assign_button->interactable =
        !Text::IsBlank(custom_test_input_field->Text()) && !Text::IsBlank(custom_variant_input_field->Text());
}

void ContentAB::OnClickAssignCustomTestButton() {
    const std::optional<int> test = Culture::Current().ReadInt(custom_test_input_field->Text());
    const std::optional<int> variant = Culture::Current().ReadInt(custom_variant_input_field->Text());
    // Leaves both fields as they are if either isn't a whole number, so that "12" and "x" can be
    // corrected.
    if (!test || !variant) return;
    custom_test_input_field->SetText("");
    custom_variant_input_field->SetText("");
    ABTesting::Assign(*test, *variant, "");
}

}  // namespace Harbleck::Utils::Debug::Console
