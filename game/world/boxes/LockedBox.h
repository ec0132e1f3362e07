// A large present with chained locks. It rattles from time to time and when it is tapped. When all locks are gone, a
// tap opens it.
//
// Derived classes decide when a lock opens. The handlers of `OnBoxOpen` decide what is inside the box. The templates
// with one to three locks are in templates/Room/Boxes.
#pragma once

#include "engine/draw/Sprite.h"
#include "game/core/sound/Sounds.h"
#include "game/core/touch/ITappable.h"
#include "game/world/boxes/LockedBoxAnimations.h"

class LockedBox : public Component, public ITappable, public ISeen {
public:
    Needed<LockedBoxAnimations> anim;
    std::vector<BoxAnimationList> animations;  // one for the box and one for each of its locks
    // If true, the box opens without a tap when all its locks are open, but only while the player can see it.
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

    // Returns the clips of the box or of one of its locks; null if the box has fewer locks.
    const BoxAnimationList* AnimationsOf(BoxTrack track) const;
    // Shows a picture on a lock, for example the egg of the pet that opens the lock.
    void ShowOnLock(std::string_view slotName, const std::shared_ptr<Artwork>& picture);
    // Lets all later animations show this part of the box without its chain.
    void SetUnchainedAnimation(BoxTrack track);
    void SetAndPlayUnchainedAnimation(BoxTrack track, bool isLoop);
    // Makes the box and its locks rattle for `endTime` seconds; 0 means the whole clip.
    void PlayAnimationsAndReset(float endTime);
    // Ends the rattling of the box (`BoxTrack::Main`) or of one of its locks.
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
    // The clips in which the box and its locks rattle, from the last lock to the box. The length of the first clip sets
    // the rhythm of the rattling sounds.
    std::map<BoxTrack, BoxAnimation, std::greater<>> idleAnims;
    std::map<BoxTrack, EntryRef> rattles;
    Ref<Sprite> sr;  // needed for `autoOpen`: detects when the player sees the box
    bool canAutoOpen = false;
    float autoOpenTimer = 0;
};
