// The boombox that the player won last, as an item in the user interface of a room. The player uses it up by dropping
// it on a character that can dance. The item for the next boombox is semi-transparent until the used one has burst.
#pragma once

#include "game/dance/floor/room/Boombox.h"
#include "game/pets/HudItems.h"

class ItemBoombox : public ItemBehaviour {
public:
    Needed<SceneObject> animatableBtn;  // the animated part, shown while the item can be used
    std::string tagFilter = "Animal";
    Needed<Boombox> boomboxPrefab;
    std::shared_ptr<Artwork> flowerBoombox, fluffyBoombox, unicornBoombox;
    float delay = 4;  // seconds until a boombox that the player has just won appears
    AUTHORED(ItemBehaviour, animatableBtn, tagFilter, boomboxPrefab, flowerBoombox, fluffyBoombox, unicornBoombox,
             delay)

    // Shows the last boombox that the player owns, or hides the item.
    void TryShowBoombox();
    bool IsVisible() const { return showState != ShowState::Hide; }
    bool AvailableBoomboxExists() const { return IsVisible() && isEnabled; }

    std::shared_ptr<Artwork> Offer() const override { return AvailableBoomboxExists() ? img->Picture() : nullptr; }
    void OnTouch(const TouchRef& touch) override;
    void CancelInteraction() override;

protected:
    void OnCreate() override { Hide(); }
    void OnUpdate() override;
    void TryConsume() override;

private:
    enum class ShowState { Delay, Show, Hide };
    void Show();
    void Hide();
    void SetEnabled(bool enabled);
    void PutDownBeside(IRoomCharacter& character);

    ShowState showState = ShowState::Hide;
    float delayTimer = 0;  // never reset, so that only the first new boombox of a visit appears with a delay
    bool isEnabled = true;
};
