/*
 * Connects the controls of the general tab to the performance pop-up, the game's speed, the build
 * information and the markers over clickable areas. `Init` restores the pop-up from the saved
 * setting, while `OnCreate` and `OnEnable` prepare the tab's own texts. The saved setting, not the
 * pop-up's visibility, decides what the button says and does. Both ways to change the speed share
 * the same limits and write the result back to the input field.
 */
#include "sdk/debug/console/tabs/ContentGeneral.h"

#include <cmath>

#include "engine/app/Desktop.h"
#include "engine/scene/Assets.h"
#include "engine/scene/Scene.h"
#include "engine/system/Clock.h"
#include "engine/system/Culture.h"
#include "engine/system/Text.h"
#include "engine/ui/Rectangle.h"
#include "sdk/core/BuildConstants.h"
#include "sdk/core/Harbleck.h"
#include "sdk/core/VemraLogger.h"
#include "sdk/core/save/SavedKey.h"
#include "sdk/debug/console/DebugConsole.h"

namespace Harbleck::Utils::Debug::Console {

// The misspelling "perfomance" must stay, because existing saved games contain this key.
static constexpr SavedKey<bool> POP_UP_ENABLED{"vemra_perfomance_monitor_enabled"};
static constexpr const char* ICONS_NAME_PATH = "data/vemra_debug_icons_names.txt";
// The lower limit is above zero, so the tab can't stop the game's clock altogether.
static constexpr double SLOWEST = 0.25, FASTEST = 5;

static std::vector<std::string> IconNames() {
    // Gives the dropdown an entry even if the file with the names is missing.
    std::vector<std::string> names{"Default"};
    if (!Assets::Exists(ICONS_NAME_PATH)) return names;
    // Accepts any line endings: "a\r\nb" becomes "a", an empty line and "b", and empty lines are
    // dropped below.
    const std::string lines = Text::Replace(Assets::ReadText(ICONS_NAME_PATH), "\r", "\n");
    for (const std::string_view line : Text::Split(lines, '\n'))
        if (!line.empty()) names.emplace_back(line);
    return names;
}

// The game's speed as text, without the digits that are only rounding errors of a float.
static std::string SpeedText() {
    // For example, a float of 0.7 is really about 0.69999999; scaled and rounded it is 70000,
    // which gives 0.7.
    return Culture::Current().Write(std::round(Clock::TimeScale() * 1e5) / 1e5);
}

void ContentGeneral::Init() {
    // The command registered below shows the pop-up without saving the setting; only `OnClick`
    // saves it.
    if (POP_UP_ENABLED()) EnablePopUp();
    DebugConsole::AddCommand(
        "performance", "Enables performance graph", [this](const std::string&) { EnablePopUp(); }, true);
}

void ContentGeneral::OnCreate() {
    gameSpeedInput->SetText(SpeedText());
    gameSpeedInput->OnEndEdit.Add(this, &ContentGeneral::ChangeGameSpeed);
    alternativeIconsDropdown->SetOptions(IconNames());
    buildInfoText->SetText("Build Generator: '" + std::string(GeneratorConstants::GENERATOR_NAME) + "'\nBranch: '" +
                           GeneratorConstants::BranchName() + "'\nCommit id: '" + GeneratorConstants::CommitId() + "'");
}

void ContentGeneral::OnEnable() {
    LabelSwitch();
    // Ensures that the tab doesn't open with an old "Copied!".
    copyInfoText->SetText("Copy Info");
}

void ContentGeneral::CopyInfo() {
    copyInfoText->SetText("Copied!");
    Desktop::SetClipboard(buildInfoText->Text());
    CallLater(3, [this] { copyInfoText->SetText("Copy Info"); });
}

void ContentGeneral::SetAlternateIcon() {
    const std::string& name = alternativeIconsDropdown->Options()[alternativeIconsDropdown->Value()];
    VemraLogger::Log("[AlternateIconManager] Native call to set icon '" + name +
                     "' triggered. (This only works on iOS devices).");
}

// --- Performance pop-up

// The pop-up isn't part of the console's window, so that it stays visible when the window is closed.
void ContentGeneral::EnablePopUp() {
    // Copied from the template on first use; later calls show the same copy again.
    if (!popUp) popUp = popUpTemplate->Copy(DebugConsole::Instance()->input->Parent());
    popUp->Show();
}

void ContentGeneral::DisablePopUp() {
    // There is nothing to hide if the pop-up was never enabled.
    if (popUp) popUp->Hide();
}

void ContentGeneral::OnClick() {
    const bool enabled = !POP_UP_ENABLED();
    enabled ? EnablePopUp() : DisablePopUp();
    POP_UP_ENABLED.Set(enabled);
    // Must follow `Set`, because the label is read from the saved setting.
    LabelSwitch();
}

void ContentGeneral::LabelSwitch() {
    performanceMonitorEnableButtonText->SetText(POP_UP_ENABLED() ? "Disable Pop Up" : "Enable Pop Up");
}

// --- Game speed

void ContentGeneral::ChangeGameSpeed(std::string text) {
    const std::optional<double> speed = Culture::Current().ReadNumber(text);
    // Text that isn't a number leaves the speed unchanged. NaN needs its own check because
    // `std::clamp` would let it through.
    if (!speed || std::isnan(*speed) || !Object()->IsShown()) return;
    Clock::SetTimeScale(float(std::clamp(*speed, SLOWEST, FASTEST)));
    // Shows the speed that was really set: after an entry of 10, the field says 5.
    gameSpeedInput->SetText(SpeedText());
}

void ContentGeneral::IncreaseGameSpeed(float step) {
    // A negative step slows the game down. From 4.8, a step of 0.5 stops at 5.
    Clock::SetTimeScale(float(std::clamp<double>(Clock::TimeScale() + step, SLOWEST, FASTEST)));
    gameSpeedInput->SetText(Culture::Current().Write(Clock::TimeScale(), 2));
}

// --- Outlines of clickable areas

void ContentGeneral::TryShowAllButtonsClickArea() {
    // Starts afresh, so that repeated presses don't stack markers. Areas below a `Harbleck`
    // component get none.
    RemoveAllHitboxes();
    // Mark all rectangles that handle clicks, not only those of `Button`s.
    for (const Rectangle* area : Scene::FindAll<Rectangle>())
        if (area->Get<IPointerClickHandler>() && !area->GetInParents<Harbleck>())
            hitboxes.push_back(hitboxTemplate->Copy(area->Object()));
}

void ContentGeneral::RemoveAllHitboxes() {
    // Markers are copied into the areas they cover, so each entry is checked before it is
    // destroyed; empty ones are just dropped.
    for (; !hitboxes.empty(); hitboxes.pop_back())
        if (hitboxes.back()) hitboxes.back()->Destroy();
}

}  // namespace Harbleck::Utils::Debug::Console
