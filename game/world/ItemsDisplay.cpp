/*
 * Fills the places for toys according to saved flags, one for each index in `items`. `Init` hides
 * the places, then `DisplayItems` shows those that are unlocked and creates their toys.
 * `UnlockItem` saves a flag and repeats that pass, which is harmless for filled places because
 * `loaded` prevents a second copy of a toy.
 */
#include "game/world/ItemsDisplay.h"

#include "engine/scene/Template.h"
#include "engine/system/Log.h"
#include "sdk/core/save/SavedKey.h"

static constexpr SavedKey<bool> UNLOCKED_TOYS{"SortedItemUnlocked*"};  // `*` is replaced by the toy's index in `items`

bool ItemsDisplayBase::IsUnlocked(int level) const {
    return UNLOCKED_TOYS[level]();
}

void ItemsDisplayBase::Init() {
    for (const Item& item : items) item.gameObject->Hide();
    DisplayItems();
}

void ItemsDisplayBase::DisplayItems() {
    for (int i = 0; i < int(items.size()); i++)
        if (unlockAll || IsUnlocked(i)) ShowItem(i);
}

void ItemsDisplayBase::ShowItem(int index) {
    if (index < 0 || index >= int(items.size())) return Log::Error("Wrong item index");
    Item& item = items[index];
    if (!item.loaded) {
        const SceneObject* toy = Template::Find("Toys/" + item.itemName);
        // Without a template, `loaded` stays false and the place isn't shown, so the next
        // `DisplayItems` tries again.
        if (!toy) {
            Log::Error("Object not found " + item.itemName);
            return Log::Info("templates/Room/ToyPlaces.json needs templates/Toys/" + item.itemName +
                             ".json: add this file, or correct the error in it that is logged above");
        }
        toy->CopyAt(item.gameObject->Position());
        item.loaded = true;
    }
    item.gameObject->Show();
}

void ItemsDisplayBase::UnlockItem(int level) {
    UNLOCKED_TOYS[level].Set(true);
    DisplayItems();
}

void ItemsDisplayBase::UnlockAllToys() {
    for (int i = 0; i < int(items.size()); i++) UnlockItem(i);
}

SceneObject* ItemsDisplayBase::GetDisplayItemByLevel(int level) const {
    if (level < 0) return nullptr;
    // If toys 0 and 2 of 4 are unlocked, level 2 gives place 3. The free place 1 is not
    // considered, because the search only goes upwards.
    for (; level < int(items.size()); level++)
        if (!IsUnlocked(level)) return items[level].gameObject;
    return nullptr;
}

int ItemsDisplayBase::GetToyGiftIndexByItem(const SceneObject* place) const {
    // For an object that isn't a place in the list, the result is the number of items, not -1.
    return int(std::ranges::find(items, place, [](const Item& item) { return item.gameObject.Get(); }) - items.begin());
}

Vector2 ItemsDisplayBase::GetMinMax() const {
    // Starting from 0 means that the range always includes x = 0: filled places at 3 and 7 give
    // (0, 7), and no filled places give (0, 0).
    Vector2 reach(0);
    for (const Item& item : items) {
        if (!item.loaded) continue;
        const float x = item.gameObject->Position().x;
        reach = {std::min(reach.x, x), std::max(reach.y, x)};
    }
    return reach;
}

void ItemsDisplayMainRoom::UnlockAllToys() {
    ItemsDisplayBase::UnlockAllToys();
    for (const ThingKind corner :
         {ThingKind::Portal, ThingKind::DressUp, ThingKind::HairColoring, ThingKind::DanceFloor})
        RoomThings::LoadAgain(corner);
}
