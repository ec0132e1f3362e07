/*
 * Drives the two forms. While a name is typed, each change switches the confirm button on or off.
 * The login form checks its fields, hands them to the snapshot service and turns the answer into a
 * message. After a success it raises its event at once and hides half a second later, unless a new
 * `Show` cancels that.
 */
#include "sdk/debug/snapshots/SnapshotForms.h"

#include "engine/scene/Tween.h"
#include "engine/system/Files.h"
#include "engine/system/Text.h"
#include "sdk/core/VemraLogger.h"

namespace Harbleck::Utils::Debug::Console {

void SetInfoText(Label& label, const SnapshotMessage& message) {
    label.SetText(message.text);
    label.SetColor(message.GetTextColor());
}

// --- Name of a snapshot

bool CreateSnapshotPopup::ValidateInput(std::string_view text) {
    return Files::CanBeName(Text::Trim(text));
}

void CreateSnapshotPopup::OnCreate() {
    input_field->OnChanged.Add(this, &CreateSnapshotPopup::OnInputChanged);
}

// Forgets the name of the last snapshot, which would otherwise be replaced by the new one.
void CreateSnapshotPopup::OnEnable() {
    input_field->SetText("");
    // Called directly, so the button is right even if setting the text raises no change.
    OnInputChanged("");
}

// --- Logging in

void LoginForm::Show(const std::optional<SnapshotMessage>& message) {
    Tween::Cancel(closing);
    // Has to come before the message is set, because enabling the form runs `Reset`, which clears
    // the label.
    Object()->Show();
    if (message) SetInfoText(*info_message, *message);
}

void LoginForm::OnSubmitForm() {
    using enum SnapshotMessage::Type;
    const std::string &name = username_input->Text(), &password = password_input->Text();
    if (Text::IsBlank(name) || Text::IsBlank(password))
        return SetInfoText(*info_message, {"Username/password cannot be empty.", Error});
    SetInfoText(*info_message, {"Authenticating...", Info});
    SavedDataManager::GameSnapshotController::Authenticate(name, password,
                                                           [form = Ref<LoginForm>(this)](const auto& response) {
                                                               if (form) form->OnResponse(response);
                                                           });
}

void LoginForm::OnResponse(const std::optional<SavedDataManager::Data::LoginResponse>& response) {
    using enum SnapshotMessage::Type;
    using Codes = SavedDataManager::Data::ResponseCodes;
    if (!response) {
        SetInfoText(*info_message, {"Failed communicating with server.", Error});
    } else if (response->status == Codes::STATUS_SUCCESS) {
        SetInfoText(*info_message, {"Authenticated successfully.", Success});
        Tween::Cancel(closing);
        // The tween changes nothing and only serves as a timer, leaving the message readable for
        // 0.5 seconds. It runs on unscaled time, so it also ends while the game's time stands
        // still.
        closing =
            Tween::Value(this, 0.f, 1.f, 0.5f, [](float) {}, {.unscaled = true, .then = [this] { Object()->Hide(); }});
        LoggedInEvent();
    } else if (response->status == Codes::STATUS_FAILED) {
        SetInfoText(*info_message, {"Authentication failed.", Error});
        ResetInputFields();
    } else {
        SetInfoText(*info_message, {"Unhandled response from server.", Error});
        VemraLogger::LogWarning("Unhandled login response with status: " + response->status);
    }
}

void LoginForm::Reset() {
    ResetInputFields();
    // Tested because `OnDisable` comes here too, when the label may already be gone.
    if (info_message) SetInfoText(*info_message, {});
}

void LoginForm::ResetInputFields() {
    for (TextField* field : {password_input.Get(), username_input.Get()})
        if (field) field->SetText("");
}

}  // namespace Harbleck::Utils::Debug::Console
