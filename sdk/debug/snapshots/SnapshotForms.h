// The forms in the debug console's tab "Saved Data": one for a new snapshot's name, and one for logging in.
#pragma once

#include "engine/ui/TextField.h"
#include "sdk/debug/snapshots/GameSnapshotController.h"

namespace Harbleck::Utils::Debug::Console {

using SnapshotMessage = SavedDataManager::GameSnapshotController::Message;

void SetInfoText(Label& label, const SnapshotMessage& message);

// Asks for a new snapshot's name. The buttons in the template close this popup.
class CreateSnapshotPopup : public Component {
public:
    Needed<Button> confirm_button;
    Needed<TextField> input_field;
    AUTHORED(Component, confirm_button, input_field)

    Event<std::string> ConfirmedEvent;
    Event<> CanceledEvent;

    static bool ValidateInput(std::string_view text);
    void OnConfirmed() { ConfirmedEvent(input_field->Text()); }
    void OnCanceled() { CanceledEvent(); }
    OPERATIONS(OnConfirmed, OnCanceled)

protected:
    void OnCreate() override;
    void OnEnable() override;

private:
    void OnInputChanged(std::string text) { confirm_button->SetInteractable(ValidateInput(text)); }
};

class LoginForm : public Component {
public:
    Needed<TextField> username_input, password_input;
    Needed<Label> info_message;
    AUTHORED(Component, username_input, password_input, info_message)

    Event<> LoggedInEvent;

    void Show(const std::optional<SnapshotMessage>& message);
    void OnSubmitForm();
    OPERATIONS(OnSubmitForm)

protected:
    void OnEnable() override { Reset(); }
    void OnDisable() override { Reset(); }

private:
    void OnResponse(const std::optional<SavedDataManager::Data::LoginResponse>& response);
    void Reset();
    void ResetInputFields();

    int closing = -1;
};

}  // namespace Harbleck::Utils::Debug::Console
