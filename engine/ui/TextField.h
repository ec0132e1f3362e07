// A single-line text field and a drop-down list. Only the developers' and testers' pages use them, since the players
// can't read yet.
#pragma once

#include <string>

#include "engine/draw/text/Label.h"
#include "engine/ui/Button.h"
#include "engine/ui/Typing.h"

class TextField : public Control, public IPointerClickHandler, public ITypist {
public:
    Ref<Label> label;
    bool password = false;  // displays dots instead of letters
    AUTHORED(Control, label, text, password)

    const std::string& Text() const { return text; }
    void SetText(std::string text);  // doesn't raise any event

    Event<std::string> OnChanged;
    // Raised once when typing ends: by Enter, by leaving the field, or by Escape, which restores the previous text.
    Event<std::string> OnEndEdit;

    void Focus();
    void EndEdit();
    bool HasFocus() const { return hasFocus; }
    OPERATIONS(Focus, EndEdit)

    void OnPointerClick(const PointerEvent&) override { Focus(); }
    void OnText(std::string_view written) override;
    void OnKey(TypingKey key) override;
    void OnTypingEnded() override { EndEdit(); }

protected:
    void OnEnable() override;
    void OnDisable() override;
    void OnUpdate() override;

private:
    void Replace(size_t from, size_t to, std::string_view by);
    size_t Before(size_t place) const;
    size_t After(size_t place) const;
    void Show();

    std::string text, textBefore;
    size_t cursor = 0;  // position in bytes, always between two characters
    bool hasFocus = false;
};

class DropDown : public Control, public IPointerClickHandler {
public:
    Ref<Label> label;
    // The list of choices, hidden until it is opened. Its first child is copied for each row; it must be a button that
    // contains a label.
    Ref<SceneObject> list;
    AUTHORED(Control, label, list, options, value)

    const std::vector<std::string>& Options() const { return options; }
    void SetOptions(std::vector<std::string> options);
    int Value() const { return value; }
    void SetValue(int value);
    void SetValueSilently(int value);
    Event<int> OnChanged;

    void OnPointerClick(const PointerEvent&) override;

protected:
    void OnEnable() override;
    void OnDisable() override;
    void OnUpdate() override;

private:
    void Open();
    void Close();

    std::vector<std::string> options;
    int value = 0;
    bool isOpen = false;
};
