// Asks a tester for confirmation before an action that can't be undone. Its template is templates/Debug/Confirmation.
#pragma once

#include <functional>

#include "engine/draw/text/Label.h"
#include "engine/scene/SceneObject.h"

namespace Harbleck::Utils::Debug::Console {

class ConfirmationDialogPopup : public Component {
public:
    Needed<Label> label, cancel_label, confirm_label;
    AUTHORED(Component, label, cancel_label, confirm_label)

    using Answer = std::function<void()>;

    void Present(std::string_view question, std::string_view cancel, std::string_view confirm, Answer cancelled,
                 Answer confirmed) {
        label->SetText(question);
        cancel_label->SetText(cancel);
        confirm_label->SetText(confirm);
        on_cancel = std::move(cancelled);
        on_confirm = std::move(confirmed);
        Object()->Show();
    }
    void Cancel() { End(on_cancel); }
    void Confirm() { End(on_confirm); }
    OPERATIONS(Cancel, Confirm)

private:
    // Hides the popup first, since the answer's callback may open it again with the next question.
    void End(Answer& answer) {
        Object()->Hide();
        if (const Answer given = std::exchange(answer, {})) given();
    }

    Answer on_cancel, on_confirm;
};

}  // namespace Harbleck::Utils::Debug::Console
