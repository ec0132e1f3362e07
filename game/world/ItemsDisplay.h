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

    // Returns the place for the toy with this number. If it is taken, returns the next free place, or null if no later
    // place is free.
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

// The places for toys in the main room. The portal, the two wardrobes and the dance floor aren't among them: each is an
// `IRoomThing` that loads itself.
class ItemsDisplayMainRoom : public ItemsDisplayBase {
public:
    AUTHORED(ItemsDisplayBase)

    // Used by developers. Also makes the portal, the wardrobes and the dance floor check whether they are unlocked.
    void UnlockAllToys() override;
};
