// The board above the pet. It contains the pet's naming record during the visit, and shows it on one button for each
// area. A button turns the carousel to the room of its area.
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

    // The functions from `SetName` to `SetDressUp` return true only for the choice that fills the last empty area.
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
