// The player's newest boombox, as an item in the room's interface. When the player drops it on a pet or the fairy, the
// pets dance to its music.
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

    // Shows the boombox that the player won last. Hides the item if the player has none.
    void TryShowBoombox();
    bool IsVisible() const { return showState != ShowState::Hide; }
    bool AvailableBoomboxExists() const { return IsVisible() && isEnabled; }

    std::shared_ptr<Artwork> Offer() const override { return AvailableBoomboxExists() ? img->Picture() : nullptr; }
    void OnTouch(const TouchRef& touch) override;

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
    float delayTimer = 0;  // counts up to `delay` only once: later boomboxes appear immediately
    bool isEnabled = true;
};
