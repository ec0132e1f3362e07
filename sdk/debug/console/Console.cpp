/*
 * Manages the console's tabs and the warnings on their buttons. Each tab is a copied content
 * object paired with a copied button, and clicking the button shows that content and hides the
 * others. A log line marks the "Logs" button, whose event makes the console work out its own badge
 * again from all the buttons. `has_errors` keeps later warnings from replacing an error's mark
 * until the indicator is cleared.
 */
#include "sdk/debug/console/Console.h"

#include "engine/draw/Screen.h"
#include "engine/ui/Rectangle.h"
#include "sdk/debug/console/ContentText.h"

namespace Harbleck::Utils::Debug::Console {

// Heights of the areas above and below the tabs, in units.
static constexpr float ABOVE_TABS = 96, BELOW_TABS = 50;
static constexpr Vector2 UPRIGHT_BUTTON_SIZE{125, 40};

void ConsoleButton::ShowWarning(Color color, bool isError) {
    // Set the state and color before the event, because `UpdateWarningImage` reads both from the
    // button.
    HasError = isError;
    warningImage->SetColor(color);
    warningImage->Object()->Show();
    OnWarningImageUpdate();
}

void ConsoleButton::HideWarning() {
    // `HasError` may stay true, since `UpdateWarningImage` skips buttons with a hidden image
    // before it looks at that field.
    warningImage->Object()->Hide();
    OnWarningImageUpdate();
}

void ConsoleButton::OnEnable() {
    Button::OnEnable();
    if (Screen::Aspect() < 1) Get<Rectangle>()->SetSize(UPRIGHT_BUTTON_SIZE);
}

// --- Tabs

SceneObject* Console::AddTab(const std::string& name, const SceneObject& tab) {
    const Ref<SceneObject> content = tab.Copy(contentParent);
    content->SetName("Tab-" + name);
    content->Hide();
    if (Rectangle* area = content->Get<Rectangle>()) {
        // If the area is anchored to all edges of its parent, a parent 600 units high leaves 600 -
        // 96 - 50 = 454 for the tab.
        area->SetOffsetMax({area->OffsetMax().x, -ABOVE_TABS});
        area->SetOffsetMin({0, BELOW_TABS});
    }

    ConsoleButton* button = Copy(buttonTemplate, navigation_menu);
    button->text->SetText(name);
    button->Object()->SetName("Button-" + name);
    button->Object()->SetShown(buttons_enabled);
    button->OnWarningImageUpdate.Add(this, &Console::UpdateWarningImage);
    // Tabs are chosen by content instead of name, so those with equal names still open separately.
    button->OnClick.Add(this, [this, content] { ShowCustomTab(content); });
    tabs.push_back({name, content, button});
    return content;
}

void Console::RemoveTab(const std::string& name) {
    const auto tab = FindTab(name);
    if (tab == tabs.end()) return;
    if (tab->content) tab->content->Destroy();
    tab->button->Object()->Destroy();
    tabs.erase(tab);
}

std::vector<Console::Tab>::const_iterator Console::FindTab(const std::string& name) const {
    return std::ranges::find(tabs, name, &Tab::name);
}

ConsoleButton* Console::GetButtonForTab(const std::string& name) const {
    const auto tab = FindTab(name);
    return tab == tabs.end() ? nullptr : tab->button.Get();
}

void Console::ShowCustomTab(const SceneObject* content) {
    Ref<SceneObject> chosen;
    // Loop over a copy, since showing or hiding a tab may add others.
    for (const Tab& tab : std::vector(tabs)) {
        if (!tab.content) continue;
        tab.content->Hide();
        tab.button->chosenMark->SetShown(tab.content == content);
        if (tab.content == content) chosen = tab.content;
    }
    // Shown only after the loop, when the other tabs are hidden. With null, no tab matches and all
    // stay hidden.
    if (chosen) chosen->Show();
}

void Console::ShowHideButtons() {
    buttons_enabled = !buttons_enabled;
    for (const Tab& tab : tabs) tab.button->Object()->SetShown(buttons_enabled);
    if (!buttons_enabled) ShowCustomTab(nullptr);
}

// --- Badge: it shows the first tab with an error, or else the last one with a warning

void Console::UpdateWarningImage() {
    warningImage->Object()->Hide();
    for (const Tab& tab : tabs) {
        if (!tab.button->WarningEnabled()) continue;
        warningImage->SetColor(tab.button->WarningColor());
        warningImage->Object()->Show();
        // Stop at the first error, or a later button would replace its color: yellow, red, yellow
        // must end in red.
        if (tab.button->HasError) return;
    }
}

void Console::ClearIndicator() {
    // Lets the next warning mark the "Logs" button again, which `HandleLog` prevents while this is
    // true.
    has_errors = false;
    warningImage->Object()->Hide();
}

// --- Logs

ContentText* Console::Logs() const {
    return Content<ContentText>("Logs");
}

void Console::HandleLog(const LogLine& line) {
    // If `Logs` finds its content, the tab exists, so `GetButtonForTab` below finds the same
    // entry.
    if (!logsActive || !Logs()) return;
    if (line.kind == LogKind::Error || line.kind == LogKind::Exception) {
        has_errors = true;
        GetButtonForTab("Logs")->ShowWarning(RED, true);
    } else if (line.kind == LogKind::Warning && !has_errors) {
        GetButtonForTab("Logs")->ShowWarning(YELLOW, false);
    }
    Logs()->AddLog(line);
}

void Console::LogVersion(const std::string& text) {
    // Without a "Versions" tab that holds a `ContentText`, the text is dropped.
    if (auto* versions = Content<ContentText>("Versions")) versions->AddLog(text);
}

}  // namespace Harbleck::Utils::Debug::Console
