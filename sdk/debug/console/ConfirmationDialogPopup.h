// Asks a tester before something is done that can't be undone: templates/Debug/Confirmation.
#pragma once

#include <functional>

#include "engine/draw/text/Label.h"
#include "engine/scene/SceneObject.h"

namespace Harbleck::Utils::Debug::Console {

class ConfirmationDialogPopup : public Component {
public:
    Needed<Label> label, cancelLabel, confirmLabel;
    AUTHORED(Component, label, cancelLabel, confirmLabel)

    using Answer = std::function<void()>;

    void Present(std::string_view question, std::string_view cancel, std::string_view confirm, Answer cancelled,
                 Answer confirmed) {
        label->SetText(question);
        cancelLabel->SetText(cancel);
        confirmLabel->SetText(confirm);
        onCancel = std::move(cancelled);
        onConfirm = std::move(confirmed);
        Object()->Show();
    }
    void Cancel() { End(onCancel); }
    void Confirm() { End(onConfirm); }
    OPERATIONS(Cancel, Confirm)

private:
    // Hidden first: the answer may ask the next question.
    void End(Answer& answer) {
        Object()->Hide();
        if (const Answer given = std::exchange(answer, {})) given();
    }

    Answer onCancel, onConfirm;
};

}  // namespace Harbleck::Utils::Debug::Console
