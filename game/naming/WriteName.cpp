/*
 * Cuts a name at its first line break or after 18 letters and marks the cut with dots, then
 * shrinks the label if needed.
 */
#include "game/naming/WriteName.h"

#include "engine/scene/SceneObject.h"
#include "engine/system/Text.h"
#include "engine/ui/Rectangle.h"

static constexpr size_t MOST_NAME_LETTERS = 18;

void WriteName(Label& label, std::string_view name, float width) {
    const std::string_view shown = Text::Cut(name.substr(0, name.find('\n')), MOST_NAME_LETTERS);
    label.SetText(std::string(shown) + (shown.size() < name.size() ? "..." : ""));
    const float needed = label.MeasuredSize().x;
    // Text 250 wide in 200 gets scale 0.8; shorter text returns to 1.
    label.Object()->SetLocalScale(needed > width ? width / needed : 1);
}

void WriteName(Label& label, std::string_view name) {
    WriteName(label, name, label.Get<Rectangle>()->Width());
}
