// Objects that the player buys with tunes. Each saves whether it was bought, except the portal's egg.
#pragma once

#include "game/core/touch/InteractiveObject.h"

// The names are parts of saved keys, so they must not change.
enum class LockedWithTunesType { Custom, PortalEgg, HammerToy, AirHockey, CottonCandyMachine, Karaoke };
enum class TunesLockedItemType { IceHockey, CottonCandy, Karaoke, BellSmash };

class LockedWithTunes : public Component {
public:
    LockedWithTunesType lockedType = LockedWithTunesType::Custom;
    int tunesCount = 0;
    AUTHORED(Component, lockedType, tunesCount)

    int Price() const { return tunesCount; }
    virtual bool IsLocked() const;
    virtual void Unlock(bool animate);
    virtual void Lock();
};

// Covers a toy that the player hasn't bought yet. The toy is a child of this object; it is visible but can't be used.
class TunesLockedItem : public InteractiveObject {
public:
    int price = 0;
    TunesLockedItemType type = TunesLockedItemType::IceHockey;
    AUTHORED(InteractiveObject, price, type)

protected:
    void OnCreate() override;
    void OnClick(Vector3) override {}
    void OnTouchBegin(Vector3) override {}
    void OnTouchEnd(Vector3) override {}
};
