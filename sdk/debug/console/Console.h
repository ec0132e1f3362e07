// The window of the debug console. It has a button for each tab, and shows one tab at a time. A tab can mark its button
// with a warning.
#pragma once

#include <string>
#include <vector>

#include "engine/draw/text/Label.h"
#include "engine/scene/SceneObject.h"
#include "engine/system/Log.h"
#include "engine/ui/Button.h"

namespace Harbleck::Utils::Debug::Console {

class ContentText;

inline constexpr Color RED{1, 0, 0, 1}, GREEN{0, 1, 0, 1}, YELLOW{1, 0.92156863f, 0.015686275f, 1};

// The time format that all tabs use.
inline std::string TimeText(const DateTime& time) {
    return time.Format("yyyy-MM-dd HH:mm:ss.fff");
}

class ConsoleButton : public Button {
public:
    Needed<Image> warningImage;
    Needed<Label> text;
    Needed<SceneObject> chosenMark;
    AUTHORED(Button, warningImage, text, chosenMark)

    bool HasError = false;
    Event<> OnWarningImageUpdate;

    const std::string& ButtonText() const { return text->Text(); }
    Color WarningColor() const { return warningImage->GetColor(); }
    bool WarningEnabled() const { return warningImage->Object()->IsShownItself(); }
    void ShowWarning(Color color, bool isError);
    void HideWarning();

protected:
    void OnEnable() override;
};

class Console : public Component {
public:
    Needed<Image> warningImage;
    Needed<SceneObject> navigation_menu, contentParent;
    Needed<ConsoleButton> buttonTemplate;
    bool buttons_enabled = false;
    AUTHORED(Component, warningImage, navigation_menu, contentParent, buttonTemplate, buttons_enabled)

    bool logsActive = true;  // if false, new log lines are dropped

    // Several tabs may have the same name. `RemoveTab`, `GetButtonForTab` and `Content` use the first one.
    SceneObject* AddTab(const std::string& name, const SceneObject& tab);
    void RemoveTab(const std::string& name);
    ConsoleButton* GetButtonForTab(const std::string& name) const;
    template <class T>
    T* Content(const std::string& name) const {
        const auto tab = FindTab(name);
        return tab != tabs.end() && tab->content ? tab->content->template Get<T>() : nullptr;
    }
    ContentText* Logs() const;

    // Shows only the tab with this content; null hides all tabs.
    void ShowCustomTab(const SceneObject* content);
    void ShowHideButtons();
    void ClearIndicator();
    OPERATIONS(ShowHideButtons, ClearIndicator)

    void HandleLog(const LogLine& line);
    void LogVersion(const std::string& text);

private:
    struct Tab {
        std::string name;
        Ref<SceneObject> content;
        Ref<ConsoleButton> button;
    };

    std::vector<Tab>::const_iterator FindTab(const std::string& name) const;
    void UpdateWarningImage();

    std::vector<Tab> tabs;
    bool has_errors = false;  // whether an error was logged since the tester last cleared the error badge
};

}  // namespace Harbleck::Utils::Debug::Console
