// A big present that is held shut by chained locks. It rattles by itself now and then, and when it is tapped; once all
// locks are off, a tap opens it.
//
// What takes a lock off is the affair of a derived class, and what is inside that of whoever listens to OnBoxOpen. The
// figures, with one to three locks, are templates/Room/Boxes.
#pragma once

#include "engine/draw/Sprite.h"
#include "game/core/sound/Sounds.h"
#include "game/core/touch/ITappable.h"
#include "game/world/boxes/LockedBoxAnimations.h"

class LockedBox : public Component, public ITappable, public ISeen {
public:
    Needed<LockedBoxAnimations> anim;
    std::vector<BoxAnimationList> animations;  // one for the box, and one for each of its locks
    // It opens without a tap, some time after its last lock, when it is seen. For that it needs a Sprite beside it.
    bool autoOpen = false;
    AUTHORED(Component, anim, animations, autoOpen)

    static constexpr float MIN_TIME_BETWEEN_IDLE = 8, MAX_TIME_BETWEEN_IDLE = 12, AUTO_OPEN_TIMEOUT = 7;

    // When the room loads. Derived classes call it first, and then unchain what is open already.
    virtual void Init();
    virtual bool AllLocksUnlocked() const { return false; }
    void TryOpenBox();
    Event<> OnBoxOpen;

    void OnBecameVisible() override;

protected:
    void OnStart() override;
    void OnUpdate() override;
    void OnTap() override;

    const BoxAnimationList* AnimationsOf(BoxTrack track) const;  // none for a lock that it doesn't have
    // In place of the egg that is drawn on a lock.
    void ShowOnLock(std::string_view slotName, const std::shared_ptr<Artwork>& picture);
    // From now on the track rests and rattles without its chain.
    void SetUnchainedAnimation(BoxTrack track);
    void SetAndPlayUnchainedAnimation(BoxTrack track, bool isLoop);
    // One rattle of all tracks, cut after `endTime` seconds if that is above 0.
    void PlayAnimationsAndReset(float endTime);
    // The track stands still, and the rattle is over.
    void ResetAnimations(BoxTrack track);
    virtual void ResetIdleAnimCooldown();

    bool isOpened = false;
    bool playingAnimation = false;  // a rattle, or the opening
    bool isIdleAnimationEnabled = true;
    bool unlockSequenceInProgress = false;
    float idleAnimCooldown = 0;

private:
    void EndRattles();
    void CountTowardsAutoOpen();
    Sequence RattleSounds(float length);
    void PlayHere(Sounds sound) const;

    std::map<BoxTrack, BoxAnimation> resetAnims;
    std::map<BoxTrack, BoxAnimation, std::greater<>> idleAnims;  // the highest lock first
    std::map<BoxTrack, EntryRef> rattles;
    Ref<Sprite> sr;
    bool canAutoOpen = false;
    float autoOpenTimer = 0;
};
