// The player's choices in the naming scene: names, colours, hobbies, friends and outfits. Up to three of them appear at
// a time, hidden in bubbles.
#pragma once

#include "engine/draw/Gradient.h"
#include "engine/draw/Sprite.h"
#include "engine/draw/text/Label.h"
#include "engine/ui/PointerEvents.h"
#include "game/naming/NamingArea.h"

namespace PetNaming {

class NamingController;

// The base keeps what the choices share: the pointer handling, the checkmark and the animations. A
// subclass adds its own pictures or label and answers three questions: which attribute it belongs
// to, what its value is as text, and what choosing it does. The class is abstract, so a new kind
// of choice must override all three.
class NamingItem : public Component, public IPointerDownHandler, public IPointerUpHandler, public IPointerClickHandler {
public:
    Ref<SceneObject> checkmark;
    bool canFloat = true;
    AUTHORED(Component, checkmark, canFloat)

    bool DisabledInteraction = false;
    // Passes the item itself, so that a listener can call `Area`, `Text` and `Choose` without
    // knowing the subclass.
    Event<NamingItem&> OnClicked;

    // The subclasses return the same values as the rooms do from `NamingRoom::Type`.
    // `RoomCarousel::RotateTo` finds a room by comparing that value, so a new area needs both an
    // item and a room that agree on it.
    virtual NamingArea Area() const = 0;
    // The view doesn't own its characters. Copy the text if it must outlive the item or a later
    // `Init`.
    virtual std::string_view Text() const = 0;  // the item's value as text, for analytics
    virtual void Choose(NamingController& scene) const = 0;

    void AnimateAppearing();
    void Select(bool animate);
    void DestroyItem();

    void OnPointerDown(const PointerEvent&) override;
    void OnPointerUp(const PointerEvent&) override;
    void OnPointerClick(const PointerEvent&) override;

protected:
    void OnCreate() override;
    void OnUpdate() override;

private:
    bool CanClick() const;

    Vector3 initPos{0}, initCheckmarkScale{1};
    bool isAnimating = false;
};

// Keeps no copy of the name. The label is the only place where it is stored, so whatever changes
// the label's text also changes the value of the choice.
class NamingName : public NamingItem {
public:
    Needed<Label> nameTxt;
    AUTHORED(NamingItem, nameTxt)

    void Init(const std::string& name) { nameTxt->SetText(name); }
    NamingArea Area() const override { return NamingArea::Name; }
    std::string_view Text() const override { return nameTxt->Text(); }
    void Choose(NamingController& scene) const override;
};

class NamingColor : public NamingItem {
public:
    Needed<Sprite> colorIcon;  // must be white and have a material of the kind `ThreeColors`
    AUTHORED(NamingItem, colorIcon)

    void Init(FavoriteColor value);
    NamingArea Area() const override { return NamingArea::Color; }
    std::string_view Text() const override { return NameOf(color); }
    void Choose(NamingController& scene) const override;

private:
    // Starts as `None`, so that `Text` has a defined value to name even before `Init`. The value
    // is kept apart from the icon, which can't be turned back into a colour name.
    FavoriteColor color = FavoriteColor::None;
};

class NamingHobby : public NamingItem {
public:
    Needed<Sprite> hobbyIcon;
    AUTHORED(NamingItem, hobbyIcon)

    void Init(Hobby value);
    NamingArea Area() const override { return NamingArea::Hobby; }
    std::string_view Text() const override { return NameOf(hobby); }
    void Choose(NamingController& scene) const override;

private:
    Hobby hobby = Hobby::None;
};

class NamingUnicorn : public NamingItem {
public:
    Needed<Sprite> unicornSmall, unicornTall, bg;
    Gradient bgGradient;
    AUTHORED(NamingItem, unicornSmall, unicornTall, bg, bgGradient)

    void Init(UnicornTypes value);
    NamingArea Area() const override { return NamingArea::BFF; }
    std::string_view Text() const override { return NameOf(unicorn); }
    void Choose(NamingController& scene) const override;

private:
    UnicornTypes unicorn = UnicornTypes::None;
};

class NamingDressUp : public NamingItem {
public:
    Needed<Sprite> icon;
    AUTHORED(NamingItem, icon)

    void Init(UnicornDressUpItem value);
    NamingArea Area() const override { return NamingArea::DressUp; }
    std::string_view Text() const override { return NameOf(item); }
    void Choose(NamingController& scene) const override;

private:
    UnicornDressUpItem item = UnicornDressUpItem::None;
};

}  // namespace PetNaming
