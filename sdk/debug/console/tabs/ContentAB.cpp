#include "sdk/debug/console/tabs/ContentAB.h"

#include "engine/scene/SceneObject.h"
#include "engine/system/Culture.h"
#include "engine/system/Text.h"
#include "sdk/core/config/ABTesting.h"
#include "sdk/core/config/AppConfig.h"

namespace Harbleck::Utils::Debug::Console {

static constexpr Color UNFOLDED{0.5f, 0.5f, 0.5f, 1};

static void FillIn(Label& label, std::string_view placeholder, std::string_view value) {
    label.SetText(Text::Replace(label.Text(), placeholder, value));
}

void ABTestVariantGroup::Init(int testId, const AppConfigABTestVariant& variant) {
    FillIn(*labelText, "{TEST_VARIANT_ID}", std::to_string(variant.variant_id));
    assignButton->OnClick.Add(this, [=] { ABTesting::Assign(testId, variant.variant_id, variant.parameters); });
}

void ABTestGroup::Init(const AppConfigABTest& test) {
    FillIn(*textLabel, "{TEST_ID}", std::to_string(test.test_id));
    FillIn(*textLabel, "{TEST_COUNTRIES}", test.enabled_countries);
    FillIn(*textLabel, "{TEST_PERCENTAGE}", Culture::Current().WritePercent(test.percentage, 2));
    FillIn(*textLabel, "{TEST_VARIANT_COUNT}", std::to_string(test.variants.size()));
    for (const AppConfigABTestVariant& variant : test.variants)
        Copy(variantTemplate, expandedGroupObject)->Init(test.test_id, variant);
    expandButton->Object()->SetShown(!test.variants.empty());
    expandButton->OnClick.Add(this, &ABTestGroup::OnClickExpandButton);
    assignTestButton->Object()->SetShown(test.variants.empty());
    assignTestButton->OnClick.Add(this, [testId = test.test_id] { ABTesting::Assign(testId, 0, ""); });
}

void ABTestGroup::OnClickExpandButton() {
    const bool expanded = !expandedGroupObject->IsShownItself();
    expandedGroupObject->SetShown(expanded);
    expandButton->Get<Image>()->SetColor(expanded ? UNFOLDED : WHITE);
    expandButtonText->SetText(expanded ? "-" : "+");
}

void ContentAB::OnCreate() {
    customTestAssignButton->OnClick.Add(this, &ContentAB::OnClickAssignCustomTestButton);
    if (AppConfig::State() == AppConfig::STATE_LOADED) return InitEntries();
    AppConfig::OnStateChanged->Add(this, [this](int state) {
        if (state == AppConfig::STATE_LOADED) InitEntries();
    });
}

void ContentAB::InitEntries() {
    while (!content->Children().empty()) content->Children().back()->Destroy();
    for (const AppConfigABTest& test : AppConfig::Settings().ab_tests.tests) Copy(testTemplate, content)->Init(test);
}

void ContentAB::OnUpdate() {
    currentTestIdLabelText->SetText(std::to_string(ABTesting::TestId()));
    currentVariantIdLabelText->SetText(std::to_string(ABTesting::VariantId()));
    customTestAssignButton->interactable =
        !Text::IsBlank(customTestInputField->Text()) && !Text::IsBlank(customVariantInputField->Text());
}

void ContentAB::OnClickAssignCustomTestButton() {
    const std::optional<int> test = Culture::Current().ReadInt(customTestInputField->Text());
    const std::optional<int> variant = Culture::Current().ReadInt(customVariantInputField->Text());
    if (!test || !variant) return;
    customTestInputField->SetText("");
    customVariantInputField->SetText("");
    ABTesting::Assign(*test, *variant, "");
}

}  // namespace Harbleck::Utils::Debug::Console
