// Base class of the toys in the arcade room. They must be unlocked first (see ArcadeUnlockableToy). Touching a toy has
// no effect on the ride.
#pragma once

#include "engine/skeleton/SkeletonTracks.h"
#include "game/core/sound/SoundController.h"
#include "game/pets/figures/AnimationNames.h"
#include "game/world/toys/ToyBase.h"

class ArcadeToy : public ToyBase {
public:
    AUTHORED(ToyBase)

    // Animation tracks of every arcade toy: one for the ride, and one for the lock.
    static constexpr int SHOW_TRACK = 0, LOCK_TRACK = 1;

    // A locked toy still swells under a held pet, because dropping a pet on it is a way to buy it.
    void SetLocked() override;
    bool TakeDropped(BaseAnimalBehaviour& pet, SceneObject& hit) override;
    void OnTouch(const TouchRef&) override {}

protected:
    void BeginEquip() override;
    // True for tall and winged pets. They stand lower on a toy, so that mouths and hooves of all pets are at the same
    // height.
    static bool HasLongLegs(const BaseAnimalBehaviour& pet);

    Voice audioSource;  // the current sound; it ends together with the ride
};

// A toy for one pet. The ride lasts as long as the machine's animation clips.
class ArcadeMachine : public ArcadeToy {
public:
    AUTHORED(ArcadeToy)

protected:
    void OnStart() override;
    void EndEquip() override;
    void EquippedUpdate() override;

    virtual void PlayIdle() = 0;
    virtual void StartShow() = 0;

    // Plays the pet's animation for one part of the ride. The animation stays in step with the machine, even if the pet
    // was invisible for a while.
    void Act(Animations part, bool loop, Direction direction);
    void PlaySfx(const std::shared_ptr<SoundClip>& clip, float volume = 1);
    // Ends the ride without a jump: the pet walks on from its current position.
    void ReleaseInPlace();

private:
    EntryRef act;
    float actTime = 0;
};
