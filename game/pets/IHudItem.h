#pragma once

#include <memory>

class Artwork;

// An item that can be dragged from the interface into the room: milk, food, a boombox.
class IHudItem {
public:
    // The image of what it currently offers; null if there is nothing.
    virtual std::shared_ptr<Artwork> Offer() const { return nullptr; }
    // Returns it to its place, even if a finger holds it.
    virtual void CancelInteraction() = 0;

protected:
    ~IHudItem() = default;
};
