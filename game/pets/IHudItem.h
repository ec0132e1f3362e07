#pragma once

#include <memory>

class Artwork;

// An item that can be dragged from the interface into the room: milk, food, a boombox.
class IHudItem {
public:
    // The image of the food or boombox that the player can currently drag from here; null if there is none.
    virtual std::shared_ptr<Artwork> Offer() const { return nullptr; }
    // Returns the item to its place, even while the player drags it.
    virtual void CancelInteraction() = 0;

protected:
    ~IHudItem() = default;
};
