// What is bought with tunes, and the saved mark that it was.
#pragma once

#include "game/core/touch/InteractiveObject.h"

// The names are parts of saved keys.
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

// Stands in for a toy until its mark is set: the toy below it is only there to be looked at.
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
