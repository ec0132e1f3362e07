// The board above the pet. It has a button for each choice: name, colour, hobby, best friend and outfit. A button shows
// the choice, and opens the room where the player can change it.
#pragma once

#include "engine/draw/Animator.h"
#include "game/naming/NamingDatabase.h"
#include "game/naming/board/NamingBoardItems.h"

namespace PetNaming {

class RoomCarousel;

class NamingBoard : public Component {
public:
    Needed<NamingBoardName> nameBtn;
    Needed<NamingBoardColorButton> colorBtn;
    Needed<NamingBoardButton> hobbyBtn, bffBtn, dressUpBtn;
    Needed<Animator> shinyEffect;  // needs a clip "Shine"
    AUTHORED(Component, nameBtn, colorBtn, hobbyBtn, bffBtn, dressUpBtn, shinyEffect)

    // --- The record
    void InitBoardData(UnicornTypes unicornType);
    void SaveNamingData(UnicornTypes unicornType) const;
    const NamingData& Record() const { return record; }
    bool HasAreaData(NamingArea area) const;
    bool HasMissingData() const;

    // These five setters return true if their value was the last one that was missing.
    bool SetName(const std::string& name);
    bool SetColor(FavoriteColor color);
    bool SetHobby(Hobby hobby);
    bool SetBFF(UnicornTypes bff);
    bool SetDressUp(UnicornDressUpItem item);

    // --- The buttons
    void AssignBoardButtonEvents(RoomCarousel& carousel);
    void EnableButtons(bool enable);
    void SelectButton(NamingArea area);

    void Hide();  // moves the board above the screen
    void Show(float time);
    void PlayShinyEffect(float delay);

protected:
    void OnCreate() override;

private:
    NamingBoardItem& ButtonOf(NamingArea area) const;
    bool HasJustBeenCompleted();

    NamingData record;
    Vector2 initPos{0};
    Ref<NamingBoardItem> currentItem;
    bool playEndEffect = false;
};

}  // namespace PetNaming
