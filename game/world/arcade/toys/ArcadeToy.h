// Base class of the toys in the arcade room. The player must first unlock them (see ArcadeUnlockableToy).
#pragma once

#include "engine/skeleton/SkeletonTracks.h"
#include "game/core/sound/SoundController.h"
#include "game/pets/figures/AnimationNames.h"
#include "game/world/toys/ToyBase.h"

class ArcadeToy : public ToyBase {
public:
    AUTHORED(ToyBase)

    // Animation tracks of every arcade toy: one for the toy itself, and one for its lock.
    static constexpr int SHOW_TRACK = 0, LOCK_TRACK = 1;

    // Locks the toy. It still reacts to a pet that is held over it, because dropping the pet there buys the toy.
    void SetLocked() override;
    bool TakeDropped(BaseAnimalBehaviour& pet, SceneObject& hit) override;
    void OnTouch(const TouchRef&) override {}

protected:
    void BeginEquip() override;
    // True for tall and winged pets. Toys place them lower than small pets, so that their mouths reach the microphone
    // and their hooves the air hockey table.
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
