// The board over the pet's head. It holds the pet's record during the visit and shows it, a button for each slot; a
// button turns the carousel to its room.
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
    Needed<Animator> shinyEffect;  // its clip "Shine" sweeps over the board
    AUTHORED(Component, nameBtn, colorBtn, hobbyBtn, bffBtn, dressUpBtn, shinyEffect)

    // --- The record
    void InitBoardData(UnicornTypes unicornType);
    void SaveNamingData(UnicornTypes unicornType) const;
    const NamingData& Record() const { return record; }
    bool HasAreaData(NamingArea area) const;
    bool HasMissingData() const;

    // True for the one choice that fills the last empty slot.
    bool SetName(const std::string& name);
    bool SetColor(FavoriteColor color);
    bool SetHobby(Hobby hobby);
    bool SetBFF(UnicornTypes bff);
    bool SetDressUp(UnicornDressUpItem item);

    // --- Its buttons
    void AssignBoardButtonEvents(RoomCarousel& carousel);
    void EnableButtons(bool enable);
    void SelectButton(NamingArea area);

    void Hide();  // above the screen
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
