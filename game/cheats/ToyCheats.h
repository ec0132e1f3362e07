// Functions of the testers' buttons in the main room: getting toys without their gift boxes, and erasing the saved
// game.
#pragma once

#include "game/world/ItemsDisplay.h"

class ToyCheats : public Component {
public:
    Ref<ItemsDisplayBase> itemsDisplay;  // null: the one in the scene
    AUTHORED(Component, itemsDisplay)

    // Unlocks all toys until the player leaves the room.
    void UnlockAllGifts();
    void UpdateGifts();
    void UnlockNextGift();
    // Erases all progress without asking. No button that a child can reach may call it.
    void DeleteData();
    OPERATIONS(UnlockAllGifts, UpdateGifts, UnlockNextGift, DeleteData)

protected:
    void OnStart() override;

private:
    int currentGift = 0;
};
