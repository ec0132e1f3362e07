#include "game/naming/rooms/NamingRoomName.h"

#include "engine/system/Text.h"

namespace PetNaming {

// Returns the letters for a panel: the name without spaces, repeated until the panel is full. Empty if the name has no
// letters.
NamingRoomName::Letters NamingRoomName::Spell(std::string_view name) {
    Letters once, all;
    while (!name.empty()) {
        const std::string_view letter = Text::Cut(name, 1);
        if (!Text::IsBlank(letter)) once.emplace_back(letter);
        name.remove_prefix(letter.size());
    }
    for (size_t i = 0; i < LETTER_COUNT_IN_PANEL && !once.empty(); i++) all.push_back(once[i % once.size()]);
    return all;
}

void NamingRoomName::Init(const NamingData& record) {
    for (size_t panel = 0; panel < namePanels.size(); panel++) {
        shown[panel] = Spell(record.name);
        ShowLetters(panel);
    }
}

Sequence NamingRoomName::Changing(NamingData record) {
    for (size_t panel = 0; panel < namePanels.size(); panel++) {
        Start(Filling(panel, Spell(record.name)));
        co_await 0.05;
    }
}

Sequence NamingRoomName::Filling(size_t panel, Letters letters) {
    for (size_t i = 0; i < letters.size(); i++) {
        // The shown text may be shorter than the new one.
        if (shown[panel].size() == i) shown[panel].emplace_back();
        shown[panel][i] = letters[i];
        ShowLetters(panel);
        co_await 0.02;
    }
}

void NamingRoomName::ShowLetters(size_t panel) {
    std::string text;
    for (const std::string& letter : shown[panel]) text += letter;
    namePanels[panel]->SetText(text.empty() ? "" : "<mspace=mspace=5em>" + text + "</mspace>");
}

}  // namespace PetNaming
