// What the testers' buttons in the main room do: toys without their gift boxes, and a new beginning.
#pragma once

#include "game/world/ItemsDisplay.h"

class ToyCheats : public Component {
public:
    Ref<ItemsDisplayBase> itemsDisplay;  // none: that of the scene
    AUTHORED(Component, itemsDisplay)

    // For this visit only.
    void UnlockAllGifts();
    void UpdateGifts();
    void UnlockNextGift();
    // Erases all progress without asking: no button that a child can reach may call it.
    void DeleteData();
    OPERATIONS(UnlockAllGifts, UpdateGifts, UnlockNextGift, DeleteData)

protected:
    void OnStart() override;

private:
    int currentGift = 0;
};
