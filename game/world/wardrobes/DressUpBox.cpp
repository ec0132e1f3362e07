/*
 * Opens the box's locks one by one as the number of grown pets rises, and the box itself after the
 * last lock. Init restores the locks that are already open from the saved count, without a
 * close-up. UnlockLock handles a new pet: it normally starts Zooming, which waits for the camera,
 * plays the lock's clips and gives the camera back. Both ways end in OnUnlockAnimationComplete,
 * which opens the box if no lock is left and clears the flags that mark a running unlock.
 */
#include "game/world/wardrobes/DressUpBox.h"

#include "engine/draw/Camera.h"
#include "game/core/save/PlayerDataManager.h"
#include "game/core/services/AnalyticsTracker.h"
#include "game/core/sound/SoundController.h"
#include "game/world/CameraMovement.h"
#include "game/world/RoomThing.h"
#include "game/world/boxes/UnlockSequence.h"

static constexpr float FLIGHT_SPEED = 5, SHORTEST_FLIGHT = 1.3f;
static constexpr float GLIDE_TIME = 4;  // in seconds, for a movement through the whole room
static constexpr float FALL_END_TIME = 2;

void DressUpBox::Init() {
    // AllLocksUnlocked reads this count and the base class can call it, so the count is set before
    // the base's Init.
    unlockedCount = PlayerDataManager::GetAnimalsCount(AnimalLifeTypes::Adult);
    LockedBox::Init();
    // The lock's number is also its track, so the values 1 to 3 of BoxTrack must be the three
    // locks. A player with five grown pets still gets only three passes.
    for (int lock = 1; lock <= std::min(unlockedCount, LOCKS); lock++)
        SetAndPlayUnchainedAnimation(BoxTrack(lock), false);
    if (AllLocksUnlocked()) {
        SetAndPlayUnchainedAnimation(BoxTrack::Main, true);
        isIdleAnimationEnabled = false;
    }
    // The flag is set only if there is a sprite, so a call without one doesn't keep a later Init
    // from placing the images.
    if (!eggSprite || std::exchange(lockImagesInitiated, true)) return;
    for (const char* slot : {"eggTemplateGreen", "eggTemplateRed", "eggTemplatePurple"}) ShowOnLock(slot, eggSprite);
}

void DressUpBox::UnlockLock(int unlockedAnimalsCount) {
    unlockedCount = unlockedAnimalsCount;
    // A fourth grown pet is still counted but has no lock to open.
    if (unlockedCount < 1 || unlockedCount > LOCKS) return;
    if (playingAnimation)
        for (const BoxAnimationList& list : animations) ResetAnimations(list.track);
    const BoxAnimationList* lock = AnimationsOf(BoxTrack(unlockedCount));
    if (!lock) return;
    unlockSequenceInProgress = true;
    if (!RoomThings::HoldCamera()) return void(Start(Zooming(*lock)));
    // Another object controls the camera, so open the lock without a close-up.
    SetAndPlayUnchainedAnimation(lock->track, false);
    OnUnlockAnimationComplete();
}

// The lock is taken by value, because the sequence goes on after UnlockLock has returned.
Sequence DressUpBox::Zooming(BoxAnimationList lock) {
    // If a sequence is already running, the camera may be at the box, so the position stored
    // before the first close-up is kept.
    if (!UnlockSequence::Runs(*this)) cameraCameFrom = Camera::Main()->Object()->Position().x;
    co_await UnlockSequence::Begin(this);
    SetUnchainedAnimation(lock.track);
    SceneObject& sparks = ParticlesOf(lock.track);
    const float distance = glm::distance(Vector2(Camera::Main()->Object()->Position()), Vector2(sparks.Position()));
    // A distance of 10 units takes 2 seconds. One of 3 units would take 0.6, so it is raised to
    // 1.3.
    const float flight = std::max(distance / FLIGHT_SPEED, SHORTEST_FLIGHT);
    UnlockSequence::Watch(&sparks, flight);
    co_await flight;

    SoundController::PlaySound(Sounds::ToySwingRight, {.volume = 2});
    ParticlesOf(lock.track).Show();
    anim->PlayAnimation(lock.unlockAnim, lock.track, false, FALL_END_TIME);
    anim->AddToPlaySequence(lock.unchainedAnim, lock.track, false);
    co_await anim->GetAnimationDuration(lock.unlockAnim);

    CallLater(0, [this] { SendCameraBack(); });  // in the next frame, after `End` has released the camera
    co_await UnlockSequence::End(this);
    co_await NextFrame();
    OnUnlockAnimationComplete();
}

// Moves the camera back to its position before the close-up of the lock.
void DressUpBox::SendCameraBack() {
    // After the last lock the camera isn't sent back, so that the opening of the box can be seen.
    // A camera that follows something is left alone too.
    if (AllLocksUnlocked() || CameraMovement::IsFollowing() || !CameraMovement::Instance()) return;
    CameraMovement::Instance()->MoveCameraTo(cameraCameFrom, GLIDE_TIME, {}, true);
}

// Every track except the first two gets the third lock's effect, so pass only the track of a lock.
SceneObject& DressUpBox::ParticlesOf(BoxTrack lock) const {
    if (lock == BoxTrack::FirstLock) return *firstLockParticles;
    return lock == BoxTrack::SecondLock ? *secondLockParticles : *thirdLockParticles;
}

void DressUpBox::OnUnlockAnimationComplete() {
    if (UnlockSequence::Runs(*this)) return;  // another lock is still opening
    if (AllLocksUnlocked()) {
        AnalyticsTracker::TrackActivityBoxesUnlock("DressUp");
        SoundController::PlaySound(Sounds::GiftAppear);
        SetUnchainedAnimation(BoxTrack::Main);
        isIdleAnimationEnabled = false;
        const BoxAnimationList& box = *AnimationsOf(BoxTrack::Main);
        anim->PlayAnimation(box.unlockAnim, BoxTrack::Main, false);
        anim->AddToPlaySequence(box.unchainedAnim, BoxTrack::Main, true);
    }
    // Reached only when no sequence is left, so the flags stay set while several locks open one
    // after another.
    playingAnimation = unlockSequenceInProgress = false;
    ResetIdleAnimCooldown();
}
