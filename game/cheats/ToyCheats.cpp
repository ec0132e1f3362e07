/*
 * Passes the testers' commands on to the room's item display and to `World`, and skips whichever
 * of the two is absent.
 */
#include "game/cheats/ToyCheats.h"

#include "engine/system/Log.h"
#include "game/world/World.h"

void ToyCheats::OnStart() {
    if (!itemsDisplay) itemsDisplay = Scene::Find<ItemsDisplayBase>();
    if (!itemsDisplay) Log::Error("Items display not found");
}

void ToyCheats::UnlockAllGifts() {
    if (itemsDisplay) itemsDisplay->unlockAll = true;
    UpdateGifts();
}

void ToyCheats::UpdateGifts() {
    if (itemsDisplay) itemsDisplay->DisplayItems();
    if (World::Instance()) World::Instance()->ExtendRoom();
}

void ToyCheats::UnlockNextGift() {
    // `currentGift` advances only if there is a display: the first such call unlocks item 0, the
    // second item 1.
    if (itemsDisplay) itemsDisplay->UnlockItem(currentGift++);
    UpdateGifts();
}

void ToyCheats::DeleteData() {
    if (World::Instance()) World::Instance()->ClearData();
}
