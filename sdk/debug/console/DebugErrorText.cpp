/*
 * Draws the error text anew in each update of a component on the Harbleck object. `Show` adds that
 * component on first use and later reuses it, and `Close` only switches it off, so its last text
 * is kept for a `Show` without one.
 */
#include "sdk/debug/console/DebugErrorText.h"

#include "engine/draw/Screen.h"
#include "engine/scene/Scene.h"
#include "sdk/core/GUIUtils.h"
#include "sdk/core/Harbleck.h"
#include "sdk/debug/console/DebugConsole.h"

namespace Harbleck::Utils::Debug {

static constexpr GuiStyle ERROR_STYLE{.fontSize = 48, .bold = true, .color = Console::RED};

void DebugErrorText::Show(std::optional<std::string> text) {
    if (!Console::DebugConsole::ConsoleOpen() || !Harbleck::Instance()) return;
    SceneObject* entry = Harbleck::Instance()->Object();
    auto* instance = entry->Get<DebugErrorText>();
    if (!instance) instance = entry->Add<DebugErrorText>();
    if (text) instance->labelError = std::move(*text);
    instance->SetOn(true);
}

void DebugErrorText::Close() {
    if (auto* instance = Scene::Find<DebugErrorText>()) instance->SetOn(false);
}

void DebugErrorText::OnUpdate() {
    const Vector2 screen = Screen::Size();
    // A text that wraps gets a taller area, which grows upwards. On a screen 1080 high, a text of
    // height 96 starts at 984.
    const float height = Gui::HeightOf(labelError, screen.x, ERROR_STYLE);
    GUIUtils::OutlinedLabel({0, screen.y - height, screen.x, height}, labelError, ERROR_STYLE, {0, 0, 0, 1});
}

}  // namespace Harbleck::Utils::Debug
