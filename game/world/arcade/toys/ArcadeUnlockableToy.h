// A toy that is locked until the player pays for it with tunes. This component only reports that the player wants it;
// ArcadeRoomToysController sells it.
#pragma once

#include "engine/draw/Sprite.h"
#include "engine/draw/particles/Particles.h"
#include "engine/draw/text/Label.h"
#include "game/core/touch/ITappable.h"
#include "game/world/figures/ArcadeAnimations.h"
#include "game/world/portal/LockedWithTunes.h"
#include "game/world/toys/ToyBase.h"

// The padlock on a locked toy, with the toy's price in tunes.
class TunesLock : public Component {
public:
    Needed<Sprite> lockIcon;
    Needed<Label> tunesLabel, tunesLabelOutline;
    Needed<SceneObject> unlockFx;  // template of the effect that is shown when the lock opens
    Vector3 fxPos{0};
    float fadeOutDelay = 0, fadeOutTime = 0.5f;
    AUTHORED(Component, lockIcon, tunesLabel, tunesLabelOutline, unlockFx, fxPos, fadeOutDelay, fadeOutTime)

    void SetTunesCount(int count);
    void UnlockLock(bool animate);

private:
    void HideLock() { Object()->Hide(); }
    void UpdateTextAlpha(float alpha);
};

class ArcadeUnlockableToy : public LockedWithTunes, public ITappable {
public:
    ToyType type = ToyType::AirHockey;  // part of the name under which the unlocked state is saved
    std::vector<Ref<ToyBase>> includedToyBases;
    Needed<TunesLock> tunesLock;
    Ref<Particles> glowParticles;
    // Null except for the air hockey table, whose lock this component animates. Other toys animate their own locks.
    Ref<AirHockeyAnimations> hockeyAnimations;
    AUTHORED(LockedWithTunes, type, includedToyBases, tunesLock, glowParticles, hockeyAnimations)

    // Raised when the player taps the locked toy, or drops a pet on it.
    Event<ArcadeUnlockableToy&> OnLockedToyClick, OnLockedToyDraggedOver;

    bool IsLocked() const override;
    void Unlock(bool animate) override;
    void Lock() override;

protected:
    void OnCreate() override;
    void OnTap() override;

private:
    void NotifyDraggedOver();

    bool isOpen = false;  // also true for toys that a cheat has unlocked, until the room is left
};
