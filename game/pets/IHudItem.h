#pragma once

#include <memory>

class Artwork;

// Something that is pulled out of the interface into the room: milk, food, music.
class IHudItem {
public:
    // What it offers at this moment, or none.
    virtual std::shared_ptr<Artwork> Offer() const { return nullptr; }
    // It goes back, whoever holds it.
    virtual void CancelInteraction() = 0;

protected:
    ~IHudItem() = default;
};
