// The boombox that the player won last, as it hangs in the interface of a room. Dropped on somebody who is free to
// dance, it is spent; the next one waits, pale, until that one has popped.
#pragma once

#include "game/dance/floor/room/Boombox.h"
#include "game/pets/HudItems.h"

class ItemBoombox : public ItemBehaviour {
public:
    Needed<SceneObject> animatableBtn;  // what moves on it as long as it can be used
    std::string tagFilter = "Animal";
    Needed<Boombox> boomboxPrefab;
    std::shared_ptr<Artwork> flowerBoombox, fluffyBoombox, unicornBoombox;
    float delay = 4;  // until one that was just won appears
    AUTHORED(ItemBehaviour, animatableBtn, tagFilter, boomboxPrefab, flowerBoombox, fluffyBoombox, unicornBoombox,
             delay)

    // Looks what the player owns.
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
    float delayTimer = 0;  // never reset: only the first one of a visit keeps the player waiting
    bool isEnabled = true;
};
