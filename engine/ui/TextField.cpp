/*
 * Lets the player edit a line of text and choose from a list that drops down. Both end when a
 * finger is pressed elsewhere. The text field keeps its cursor as a byte offset into UTF-8 text;
 * typing and deleting go through `Replace`, and `Show` redraws the label. The drop-down builds its
 * rows when it opens, by copying the list's first child, and destroys them when it closes.
 */
#include "engine/ui/TextField.h"

#include <algorithm>

#include "engine/ui/Canvas.h"
#include "engine/ui/Touches.h"

// Whether a finger was pressed outside this object in this frame.
static bool IsPressedElsewhere(const SceneObject& own, const SceneObject* alsoOwn = nullptr) {
    return std::ranges::any_of(Touches::All(), [&](const Touch& touch) {
        if (touch.phase != TouchPhase::Began) return false;
        const SceneObject* under = Pointers::Under(touch.position);
        // A press that hits nothing counts as elsewhere. `alsoOwn` is needed for an open
        // drop-down, whose list may hang under the canvas instead of under the drop-down.
        return !under || !(under->IsUnder(&own) || (alsoOwn && under->IsUnder(alsoOwn)));
    });
}

// --- TextField

void TextField::SetText(std::string newText) {
    text = std::move(newText);
    cursor = text.size();
    Show();
}

void TextField::Focus() {
    if (hasFocus || !IsUsable()) return;
    Typing::Begin(*this);
    hasFocus = true;
    textBefore = text;
    cursor = text.size();
    Show();
}

void TextField::EndEdit() {
    if (!hasFocus) return;
    // Cleared first, so that a nested call of `EndEdit` returns at once and `Show` draws no
    // cursor.
    hasFocus = false;
    Typing::End(*this);
    Show();
    OnEndEdit(text);
}

void TextField::OnEnable() {
    Control::OnEnable();
    Show();
}

void TextField::OnDisable() {
    // A field that is disabled during editing still raises `OnEndEdit`.
    EndEdit();
    Control::OnDisable();
}

void TextField::OnUpdate() {
    Control::OnUpdate();
    if (hasFocus && IsPressedElsewhere(*Object())) EndEdit();
}

void TextField::OnText(std::string_view written) {
    Replace(cursor, cursor, written);
}

void TextField::OnKey(TypingKey key) {
    switch (key) {
        case TypingKey::Backspace:
            return Replace(Before(cursor), cursor, "");
        case TypingKey::Delete:
            return Replace(cursor, After(cursor), "");
        case TypingKey::Left:
            cursor = Before(cursor);
            break;
        case TypingKey::Right:
            cursor = After(cursor);
            break;
        case TypingKey::Home:
            cursor = 0;
            break;
        case TypingKey::End:
            cursor = text.size();
            break;
        case TypingKey::Escape:
            // This bypasses `Replace`, so `OnChanged` isn't raised; handlers get the restored text
            // from `OnEndEdit`.
            text = textBefore;
            return EndEdit();
        case TypingKey::Enter:
            return EndEdit();
    }
    Show();
}

void TextField::Replace(size_t from, size_t to, std::string_view by) {
    // Backspace at the start and Delete at the end arrive with an empty range and raise no
    // `OnChanged`.
    if (from == to && by.empty()) return;
    text.replace(from, to - from, by);
    cursor = from + by.size();
    Show();
    OnChanged(text);
}

// In UTF-8, all bytes of a character except the first begin with the bits 10.
static bool IsInside(char byte) {
    return (byte & 0xC0) == 0x80;
}

size_t TextField::Before(size_t place) const {
    if (place == 0) return 0;
    // In "aé", which has 3 bytes, a step back from 3 reaches 2, inside the é, and the loop goes on
    // to 1, where it begins.
    place--;
    while (place > 0 && IsInside(text[place])) place--;
    return place;
}

size_t TextField::After(size_t place) const {
    if (place == text.size()) return place;
    place++;
    while (place < text.size() && IsInside(text[place])) place++;
    return place;
}

void TextField::Show() {
    if (!label) return;
    // Text restored by Escape may be shorter than the cursor's offset, and `substr` throws if it
    // starts beyond the end.
    cursor = std::min(cursor, text.size());
    std::string before = text.substr(0, cursor), after = text.substr(cursor);
    if (password) {
        for (std::string* part : {&before, &after}) {
            // Counts only first bytes, so that a character of several bytes becomes a single dot.
            const auto letters = std::ranges::count_if(*part, [](char byte) { return !IsInside(byte); });
            part->clear();
            for (int i = 0; i < letters; i++) *part += "•";
        }
    }
    label->SetTags(false);
    label->SetWraps(false);
    label->SetText(before + (hasFocus ? "|" : "") + after);
}

// --- DropDown

void DropDown::SetOptions(std::vector<std::string> newOptions) {
    Close();
    options = std::move(newOptions);
    SetValueSilently(value);
}

void DropDown::SetValueSilently(int newValue) {
    // Without options the upper limit would be -1, but `std::clamp` needs one that isn't below 0.
    // With 3 options, a value of 4 becomes 2.
    value = std::clamp(newValue, 0, std::max(0, int(options.size()) - 1));
    if (label) label->SetText(options.empty() ? "" : options[value]);
}

void DropDown::SetValue(int newValue) {
    const int before = value;
    SetValueSilently(newValue);
    // Compared after clamping, so a value beyond the end raises nothing if the last option was
    // already selected.
    if (value != before) OnChanged(value);
}

void DropDown::OnEnable() {
    Control::OnEnable();
    SetValueSilently(value);
}

void DropDown::OnDisable() {
    Close();
    Control::OnDisable();
}

void DropDown::OnUpdate() {
    Control::OnUpdate();
    if (isOpen && (!list || IsPressedElsewhere(*Object(), list))) Close();
}

void DropDown::OnPointerClick(const PointerEvent&) {
    if (isOpen) return Close();
    if (IsUsable()) Open();
}

void DropDown::Open() {
    if (!list || list->Children().empty()) return;
    isOpen = true;
    // The pattern stays the first child and is hidden while the list is open; only its copies are
    // shown.
    SceneObject* pattern = list->Children().front();
    pattern->Hide();
    for (int i = 0; i < int(options.size()); i++) {
        SceneObject* row = pattern->Copy(list);
        if (Label* text = row->GetInChildren<Label>(true)) text->SetText(options[i]);
        if (Button* button = row->GetInChildren<Button>(true)) {
            button->OnClick.Add(this, [this, i] {
                Close();
                SetValue(i);
            });
        }
        row->Show();
    }
    // Move the list of options to the end of the canvas, so that it covers everything else.
    if (Canvas* canvas = GetInParents<Canvas>()) list->SetParent(canvas->Object());
    list->Show();
}

void DropDown::Close() {
    if (!std::exchange(isOpen, false) || !list) return;
    list->Hide();
    list->SetParent(Object());
    // Iterates over a copy of the child list, since destroying rows may change the original. Index
    // 0 is the pattern, which the next `Open` needs.
    const std::vector<SceneObject*> rows = list->Children();
    for (size_t i = 1; i < rows.size(); i++) rows[i]->Destroy();
}
