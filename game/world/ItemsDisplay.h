// The row of toy places of the main room. Each is filled once, by opening a gift box, and then has its toy for ever.
#pragma once

#include <string>
#include <vector>

#include "engine/scene/Scene.h"
#include "game/world/RoomThing.h"

class ItemsDisplayBase : public Component, public IRoomThing {
public:
    struct Item {
        Ref<SceneObject> gameObject;  // the place; a child "GiftPos" says where its box stands
        std::string itemName;         // the toy: templates/Toys/…
        RECORD(gameObject, itemName)

        bool loaded = false;
    };
    std::vector<Item> items;
    bool unlockAll = false;
    AUTHORED(Component, items, unlockAll)

    void Init();
    void UnlockItem(int level);
    virtual void UnlockAllToys();
    // Puts up the toys that are unlocked and not there yet.
    void DisplayItems();

    // The place of this level or the next one that is still empty; none if all are filled.
    SceneObject* GetDisplayItemByLevel(int level) const;
    int GetToyGiftIndexByItem(const SceneObject* place) const;
    // How far to both sides the filled places reach.
    Vector2 GetMinMax() const;

    ThingKind Kind() const override { return ThingKind::ToyPlaces; }
    void OnRoomLoad() override { Init(); }
    std::optional<Vector2> Reach() const override { return GetMinMax(); }

private:
    bool IsUnlocked(int level) const;
    void ShowItem(int index);
};

// The main room has corners beside its toys: the portal, the two wardrobes and the dance floor. Each is a thing of the
// room that loads itself and tells its own reach.
class ItemsDisplayMainRoom : public ItemsDisplayBase {
public:
    AUTHORED(ItemsDisplayBase)

    // For developers. The corners look again whether they are open.
    void UnlockAllToys() override;
};
