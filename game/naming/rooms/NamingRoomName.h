// The room with the pet's name all over the walls. A new name replaces the old one letter by letter.
#pragma once

#include "engine/draw/text/Label.h"
#include "game/naming/rooms/NamingRoom.h"

namespace PetNaming {

class NamingRoomName : public NamingRoom {
public:
    std::vector<Ref<Label>> namePanels;
    AUTHORED(NamingRoom, namePanels)

    static constexpr size_t LETTER_COUNT_IN_PANEL = 25;

    NamingArea Type() const override { return NamingArea::Name; }
    void Init(const NamingData& record) override;

protected:
    Sequence Changing(NamingData record) override;

private:
    using Letters = std::vector<std::string>;  // a letter may consist of several bytes

    static Letters Spell(std::string_view name);
    Sequence Filling(size_t panel, Letters letters);
    void ShowLetters(size_t panel);

    std::map<size_t, Letters> shown;
};

// Shows a name on a sign in a naming room.
class NameDisplay : public Component {
public:
    Needed<Label> nameLabel;
    AUTHORED(Component, nameLabel)

    void SetName(const std::string& name) { nameLabel->SetText(name); }
    OPERATIONS(SetName)
};

}  // namespace PetNaming
