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

// The padlock with the price.
class TunesLock : public Component {
public:
    Needed<Sprite> lockIcon;
    Needed<Label> tunesLabel, tunesLabelOutline;
    Needed<SceneObject> unlockFx;  // a template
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
    ToyType type = ToyType::AirHockey;  // part of its saved key
    std::vector<Ref<ToyBase>> includedToyBases;
    Needed<TunesLock> tunesLock;
    Ref<Particles> glowParticles;
    // For the air hockey table, which isn't a toy itself; only its seats are.
    Ref<AirHockeyAnimations> hockeyAnimations;
    AUTHORED(LockedWithTunes, type, includedToyBases, tunesLock, glowParticles, hockeyAnimations)

    // Raised while the toy is locked: by a tap, and by a pet that is dropped on it.
    Event<ArcadeUnlockableToy&> OnLockedToyClick, OnLockedToyDraggedOver;

    bool IsLocked() const override;
    void Unlock(bool animate) override;
    void Lock() override;

protected:
    void OnCreate() override;
    void OnTap() override;

private:
    void NotifyDraggedOver();

    bool isOpen = false;  // unlocked until the room is left, even if it wasn't bought
};
