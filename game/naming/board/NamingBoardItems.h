// The buttons of the naming board. Each one leads to the room where the player makes one choice for the pet, for
// example its hobby.
#pragma once

#include "engine/draw/particles/Particles.h"
#include "engine/draw/text/Label.h"
#include "engine/ui/Graphic.h"
#include "game/core/widgets/AnimatableButton.h"
#include "game/naming/NamingArea.h"

namespace PetNaming {

// A button of the board. It is highlighted by fading from the image `displayOff` to `displayOn`.
class NamingBoardItem : public AnimatableButton {
public:
    Ref<Image> displayOff;
    Needed<Image> displayOn;
    Needed<Label> text;
    AUTHORED(AnimatableButton, displayOff, displayOn, text)

    virtual void Init(NamingArea area);
    virtual void Select();
    virtual void Deselect(bool animate);
    bool IsSelected() const { return isSelected; }

    void OnPointerDown(const PointerEvent& finger) override;
    void OnPointerClick(const PointerEvent& finger) override;

protected:
    bool isSelected = false;

private:
    void FadeLed(float to, float time);
    void UpdateLedAlpha(float value);

    int ledTweenId = -1;
};

// The button with the pet's name. When the name changes, particles move along the button before the new name appears.
class NamingBoardName : public NamingBoardItem {
public:
    Needed<Particles> particles;
    float startX = 0, endX = 0, particlesTime = 0.5f;
    AUTHORED(NamingBoardItem, particles, startX, endX, particlesTime)

    void SetSelectedName(const std::string& name, bool animate);

private:
    Sequence Writing(std::string name);

    SequenceHandle writing;
};

// Shows what the player has chosen in one of the rooms, such as the pet's hobby. Without a choice, the icon is pale.
class NamingBoardButton : public NamingBoardItem {
public:
    std::shared_ptr<Artwork> pinkBg, bluebg, neutralBg, iconSprite;
    Color pinkText, blueText;
    Needed<Image> selection, icon;
    AUTHORED(NamingBoardItem, pinkBg, bluebg, neutralBg, iconSprite, pinkText, blueText, selection, icon)

    void Init(NamingArea area) override;
    void Select() override { Light(true); }
    void Deselect(bool) override { Light(false); }

    void SetSelectionSprite(std::shared_ptr<Artwork> sprite, bool animate);

protected:
    void SetHasSelectedItem(bool has);

private:
    void Light(bool lit);
    void UpdateBg();

    bool hasSelectedItem = false;
};

// `selection` must be a white image, which is tinted with the chosen colour.
class NamingBoardColorButton : public NamingBoardButton {
public:
    AUTHORED(NamingBoardButton)

    void SetSelectionColor(Color color, bool animate);
};

}  // namespace PetNaming
