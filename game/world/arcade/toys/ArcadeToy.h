// What the toys of the arcade room have in common. They wait behind a padlock (see ArcadeUnlockableToy), and a finger
// does nothing to a ride.
#pragma once

#include "engine/skeleton/SkeletonTracks.h"
#include "game/core/sound/SoundController.h"
#include "game/pets/figures/AnimationNames.h"
#include "game/world/toys/ToyBase.h"

class ArcadeToy : public ToyBase {
public:
    AUTHORED(ToyBase)

    // The tracks of their figures.
    static constexpr int SHOW_TRACK = 0, LOCK_TRACK = 1;

    // It still swells under a pet, for dropping one on it is a way to buy it.
    void SetLocked() override;
    bool TakeDropped(BaseAnimalBehaviour& pet, SceneObject& hit) override;
    void OnTouch(const TouchRef&) override {}

protected:
    void BeginEquip() override;
    // Tall pets and winged ones; they stand lower, so that all mouths and hooves come to the same place.
    static bool HasLongLegs(const BaseAnimalBehaviour& pet);

    Voice audioSource;  // what it sounds like just now; it ends with the ride
};

// A toy for one pet, which stays as long as the show takes: the lengths of the machine's clips.
class ArcadeMachine : public ArcadeToy {
public:
    AUTHORED(ArcadeToy)

protected:
    void OnStart() override;
    void EndEquip() override;
    void EquippedUpdate() override;

    virtual void PlayIdle() = 0;
    virtual void StartShow() = 0;

    // The pet's part in the show. It keeps time with the machine, even if nobody has watched for a while.
    void Act(Animations part, bool loop, Direction direction);
    void PlaySfx(const std::shared_ptr<SoundClip>& clip, float volume = 1);
    // Ends the show without a jump back: the pet walks on from where it is.
    void ReleaseInPlace();

private:
    EntryRef act;
    float actTime = 0;
};
