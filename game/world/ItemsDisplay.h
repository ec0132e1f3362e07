// The places for toys in the main room. Each is filled once, when the player opens a gift box, and then keeps its toy.
#pragma once

#include <string>
#include <vector>

#include "engine/scene/Scene.h"
#include "game/world/RoomThing.h"

class ItemsDisplayBase : public Component, public IRoomThing {
public:
    struct Item {
        Ref<SceneObject> gameObject;  // its child "GiftPos" is the position of the gift box
        std::string itemName;         // a template in templates/Toys
        RECORD(gameObject, itemName)

        bool loaded = false;
    };
    std::vector<Item> items;
    bool unlockAll = false;
    AUTHORED(Component, items, unlockAll)

    void Init();
    void UnlockItem(int level);
    virtual void UnlockAllToys();
    // Creates the unlocked toys that aren't in the room yet.
    void DisplayItems();

    // The place of this level, or the next free one after it; null if all are filled.
    SceneObject* GetDisplayItemByLevel(int level) const;
    int GetToyGiftIndexByItem(const SceneObject* place) const;
    // The smallest and the largest x of the filled places.
    Vector2 GetMinMax() const;

    ThingKind Kind() const override { return ThingKind::ToyPlaces; }
    void OnRoomLoad() override { Init(); }
    std::optional<Vector2> Reach() const override { return GetMinMax(); }

private:
    bool IsUnlocked(int level) const;
    void ShowItem(int index);
};

// In addition to the toys, the main room contains the portal, the two wardrobes and the dance floor. Each of them is an
// `IRoomThing` that loads itself and reports its own extent.
class ItemsDisplayMainRoom : public ItemsDisplayBase {
public:
    AUTHORED(ItemsDisplayBase)

    // For developers. Also makes the portal, the wardrobes and the dance floor check again whether they are unlocked.
    void UnlockAllToys() override;
};
