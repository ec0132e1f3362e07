// One line that can be written into, and a choice from a list: the game's players can't read, but its makers can.
#pragma once

#include <string>

#include "engine/draw/text/Label.h"
#include "engine/ui/Button.h"
#include "engine/ui/Typing.h"

class TextField : public Control, public IPointerClickHandler, public ITypist {
public:
    Ref<Label> label;
    bool password = false;  // shows dots
    AUTHORED(Control, label, text, password)

    const std::string& Text() const { return text; }
    void SetText(std::string text);  // tells nobody

    Event<std::string> OnChanged;
    // Exactly once, after Enter or when something else gets the focus. Escape first takes back what was written.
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
    size_t cursor = 0;  // in bytes, always between two characters
    bool hasFocus = false;
};

class DropDown : public Control, public IPointerClickHandler {
public:
    Ref<Label> label;
    // Hidden until it is opened. Its first child is the pattern for the rows: a button with a label somewhere in it.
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
