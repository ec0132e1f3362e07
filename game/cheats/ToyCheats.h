// Functions for testers' buttons in the main room: they unlock toys without their gift boxes, and erase the saved game.
#pragma once

#include "game/world/ItemsDisplay.h"

class ToyCheats : public Component {
public:
    Ref<ItemsDisplayBase> itemsDisplay;  // null: searched for when the scene starts
    AUTHORED(Component, itemsDisplay)

    // Shows all toys, even those whose gift boxes the player hasn't opened, until the player leaves the room.
    void UnlockAllGifts();
    void UpdateGifts();
    void UnlockNextGift();
    // Erases the saved game without asking, so no button that players can reach may call this.
    void DeleteData();
    OPERATIONS(UnlockAllGifts, UpdateGifts, UnlockNextGift, DeleteData)

protected:
    void OnStart() override;

private:
    int currentGift = 0;
};
