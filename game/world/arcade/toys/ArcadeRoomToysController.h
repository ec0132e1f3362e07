// Sells the toys of the arcade room for tunes, the game's second currency. The tunes bar is visible until all toys are
// unlocked.
#pragma once

#include "game/core/flow/Singleton.h"
#include "game/economy/TunesBar.h"
#include "game/world/arcade/toys/ArcadeUnlockableToy.h"

class ArcadeRoomToysController : public Singleton<ArcadeRoomToysController>, public IRoomThing {
public:
    std::vector<Ref<ArcadeUnlockableToy>> toys;
    AUTHORED(Singleton, toys)

    // For testers: unlocks all toys until the room is left.
    void ForceUnlockAll();

    ThingKind Kind() const override { return ThingKind::ToyPlaces; }
    void OnRoomLoad() override { Initialize(); }

private:
    void Initialize();
    void TryUnlockToy(ArcadeUnlockableToy& toy);
    void OnTunesBarClick();
    int UnlockedCount() const;
    void HideTuneBarIfAllUnlocked(bool animate);

    bool isInitialised = false;
    Ref<TunesBar> tunesBar;
};
