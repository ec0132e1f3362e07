/*
 * Fills the tab when it opens and again when the analytics client reports that it is initialised.
 * Both paths run `Refresh`, which updates the id and the percentage each time but creates the list
 * of event rules just once. The two click operations work on the static state of
 * `VemraPulseWrapper`, so the tab itself remembers nothing but `eventsAdded`.
 */
#include "sdk/services/analytics/pulse/VemraPulseTabController.h"

#include "engine/app/Desktop.h"
#include "engine/system/Culture.h"
#include "engine/system/Text.h"
#include "sdk/core/MathUtils.h"
#include "sdk/services/analytics/pulse/VemraPulseWrapper.h"

namespace Harbleck::VemraPulsePackage {

static std::string TextOf(const EventConfig& rule) {
    std::string text = rule.ev + "\nEnabled: " + Text::Of(rule.en) + "\nMaximum times event can be tracked: " +
                       (rule.mts <= 0 ? "infinite" : std::to_string(rule.mts)) +
                       "\nMaximum amount of additional parameters: " + std::to_string(rule.mp) +
                       "\nPercentage of events tracked: " + Culture::Current().Write(rule.p) + "\n";
    if (!rule.pr.empty()) text += "Custom Parameters: \n";
    for (const auto& [key, value] : rule.pr) text += "  '" + key + "': '" + value + "'\n";
    return text;
}

void VemraPulseTabController::OnEnable() {
    Refresh();
    VemraPulseWrapper::OnInitialized->Add(this, &VemraPulseTabController::Refresh);
}

void VemraPulseTabController::OnDisable() {
    VemraPulseWrapper::OnInitialized->Remove(this);
}

void VemraPulseTabController::Refresh() {
    ShowUserId();
    // Shows at most ten characters, so 0.123456789012 appears as 0.12345678.
    percentageInputField->SetText(VemraPulseWrapper::UserPercentageString().substr(0, 10));
    // The flag is set only once the client is initialised, because `||` stops at its first true
    // operand. A call that comes too early therefore leaves the list to a later one.
    if (!VemraPulseWrapper::IsInitialized() || std::exchange(eventsAdded, true)) return;
    for (const EventConfig* rule : VemraPulseWrapper::Config()->Rules())
        Copy(eventEntry, eventContentsParent)->Init(TextOf(*rule));
}

void VemraPulseTabController::ShowUserId() {
    userIDText->SetText("User ID: " + std::to_string(VemraPulseWrapper::UserID()));
}

void VemraPulseTabController::OnClickUserId() {
    Desktop::SetClipboard(std::to_string(VemraPulseWrapper::UserID()));
    userIDText->SetText("User ID copied");
    CallLater(1, [this] { ShowUserId(); });
}

void VemraPulseTabController::SetCurrentValue() {
    VemraPulseWrapper::SetUserEventsPercentage(MathUtils::ParseDouble(percentageInputField->Text()));
}

}  // namespace Harbleck::VemraPulsePackage
