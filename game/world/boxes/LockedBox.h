// A large present with chained locks. It rattles from time to time and when it is tapped. When all locks are gone, a
// tap opens it.
//
// Derived classes decide when a lock opens, and the handlers of `OnBoxOpen` what is inside. The templates with one to
// three locks are in templates/Room/Boxes.
#pragma once

#include "engine/draw/Sprite.h"
#include "game/core/sound/Sounds.h"
#include "game/core/touch/ITappable.h"
#include "game/world/boxes/LockedBoxAnimations.h"

class LockedBox : public Component, public ITappable, public ISeen {
public:
    Needed<LockedBoxAnimations> anim;
    std::vector<BoxAnimationList> animations;  // one for the box and one for each of its locks
    // The box opens without a tap a few seconds after its last lock, but only when it is visible. Needs a Sprite on the
    // same object.
    bool autoOpen = false;
    AUTHORED(Component, anim, animations, autoOpen)

    static constexpr float MIN_TIME_BETWEEN_IDLE = 8, MAX_TIME_BETWEEN_IDLE = 12, AUTO_OPEN_TIMEOUT = 7;

    // Called when the room is loaded. Derived classes call it first and then remove the locks that are already open.
    virtual void Init();
    virtual bool AllLocksUnlocked() const { return false; }
    void TryOpenBox();
    Event<> OnBoxOpen;

    void OnBecameVisible() override;

protected:
    void OnStart() override;
    void OnUpdate() override;
    void OnTap() override;

    const BoxAnimationList* AnimationsOf(BoxTrack track) const;  // null for a lock that this box doesn't have
    // Replaces the image of the egg on a lock.
    void ShowOnLock(std::string_view slotName, const std::shared_ptr<Artwork>& picture);
    // From now on, the box or lock on this track is animated without its chain.
    void SetUnchainedAnimation(BoxTrack track);
    void SetAndPlayUnchainedAnimation(BoxTrack track, bool isLoop);
    // Makes the box and its locks rattle once. If `endTime` is above 0, this ends after that many seconds.
    void PlayAnimationsAndReset(float endTime);
    // Ends the rattling of the box or lock on this track.
    void ResetAnimations(BoxTrack track);
    virtual void ResetIdleAnimCooldown();

    bool isOpened = false;
    bool playingAnimation = false;  // true while the box is rattling or opening
    bool isIdleAnimationEnabled = true;
    bool unlockSequenceInProgress = false;
    float idleAnimCooldown = 0;

private:
    void EndRattles();
    void CountTowardsAutoOpen();
    Sequence RattleSounds(float length);
    void PlayHere(Sounds sound) const;

    std::map<BoxTrack, BoxAnimation> resetAnims;
    // The clip with which each track rattles, from the last lock to the box.
    std::map<BoxTrack, BoxAnimation, std::greater<>> idleAnims;
    std::map<BoxTrack, EntryRef> rattles;
    Ref<Sprite> sr;
    bool canAutoOpen = false;
    float autoOpenTimer = 0;
};
