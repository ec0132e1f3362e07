/*
 * Plays the opening of a lock as a coroutine: the pet runs to the box, the key grows, the lock
 * falls, and after the last falling lock the chains may come off. Openings can overlap, so
 * fallingLocks counts them, and each one is enclosed by UnlockSequence::Begin and End. They share
 * one key popup, which PutKeyAway returns to its original place and size.
 */
#include "game/world/boxes/KeyedBox.h"

#include "engine/scene/Tween.h"
#include "game/core/sound/SoundController.h"
#include "game/pets/BaseAnimalBehaviour.h"
#include "game/world/RoomRestrictions.h"
#include "game/world/boxes/UnlockSequence.h"

static constexpr float KEY_GROWING_TIME = 1;

void KeyedBox::OnCreate() {
    originalKeyPlace = keyPopup->LocalPosition();
    originalKeyScale = keyPopup->LocalScale();
}

void KeyedBox::OpenLock(BoxTrack lock, BaseAnimalBehaviour& pet, SceneObject& sparks) {
    if (playingAnimation) ResetAnimations(animations.front().track);
    if (const BoxAnimationList* clips = AnimationsOf(lock)) Start(Unlocking(*clips, &pet, &sparks));
}

Sequence KeyedBox::Unlocking(BoxAnimationList lock, Ref<BaseAnimalBehaviour> pet, Ref<SceneObject> sparks) {
    unlockSequenceInProgress = true;
    // Raised before the first wait and lowered after the lock has fallen. With two overlapping
    // openings it goes from 2 to 1 to 0, and only the second one puts the key away and checks the
    // chains.
    fallingLocks++;
    co_await UnlockSequence::Begin(this);
    pet->animController->ResetTrack(AnimationTrack::Face);
    // The pet stops in front of the lock and to its left, then faces right towards it. For sparks
    // at x 10 and z 5, the spot is x 7.5 and z 3.
    const float z = sparks->Position().z - 2;
    const Vector3 spot(sparks->Position().x - 2.5f, RoomRestrictions::GetYFromZ(z), z);
    co_await UnlockSequence::RunToLock(pet, spot, camTarget, cameraMoveSpeed, gait);

    pet->PlayAnimation(Animations::Idle, true, Direction::Right);
    pet->animController->PlayAnimation(ZumbleAnimation::FaceHappy01, true);
    SoundController::PlaySound(Sounds::AnimalHappy);
    // Started without waiting for it, so the key lives on beside this sequence. The wait below
    // lasts just until the key has its full size.
    Start(ShowingKey());
    co_await KEY_GROWING_TIME;

    SoundController::PlaySound(Sounds::ToySwingRight, {.volume = 2});
    sparks->Show();
    // Call this only when the lock is about to fall. After this call, the lock disappears whenever a rattle ends.
    SetUnchainedAnimation(lock.track);
    anim->PlayAnimation(lock.unlockAnim, lock.track, false);
    anim->AddToPlaySequence(lock.unchainedAnim, lock.track, false);
    co_await anim->GetAnimationDuration(lock.unlockAnim);

    if (--fallingLocks == 0) {
        PutKeyAway();
        // If other locks are still closed, the chains stay on and the box keeps rattling.
        if (AllLocksUnlocked()) ShakeOffChains();
    }
    pet->animController->ResetTrack(AnimationTrack::Face);
    pet->EndManualControl();
    ResetIdleAnimCooldown();
    co_await UnlockSequence::End(this);
    // Asks instead of simply clearing the flag, because another opening of this box may still be
    // running. While the flag is set, OnTap ignores the player.
    unlockSequenceInProgress = UnlockSequence::Runs(*this);
}

Sequence KeyedBox::ShowingKey() {
    // Stops the endless tweens that an earlier key may have left, so that this one starts from the
    // original place.
    PutKeyAway();
    keyPopup->SetLocalScale(0);
    keyPopup->Show();
    Tween::Scale(keyPopup, originalKeyScale, KEY_GROWING_TIME);
    keyFxPrefab->CopyAt(keyPopup->Position(), Object());
    co_await KEY_GROWING_TIME;
    Tween::MoveLocalY(keyPopup, originalKeyPlace.y + 0.5f, 2, {.rounds = -1, .thereAndBack = true});
    const int pulse = Tween::Scale(keyPopup, originalKeyScale + 0.15f, 4, {.rounds = -1, .thereAndBack = true});
    co_await 1;
    // Only the pulse ends here, since it would compete with the shrinking. The key goes on bobbing
    // until PutKeyAway.
    Tween::Cancel(pulse);
    Tween::Scale(keyPopup, 0, 0.6f);
}

void KeyedBox::PutKeyAway() {
    Tween::Cancel(keyPopup);
    keyPopup->Hide();
    keyPopup->SetLocalPosition(originalKeyPlace);
    keyPopup->SetLocalScale(originalKeyScale);
}

void KeyedBox::ShowUnchained() {
    SetAndPlayUnchainedAnimation(BoxTrack::Main, true);
    // OnUpdate then starts no more rattles, which would interrupt the looping unchained clip. A
    // tap can still rattle the box.
    isIdleAnimationEnabled = false;
}

void KeyedBox::ShakeOffChains() {
    SoundController::PlaySound(Sounds::GiftAppear);
    ShowUnchained();
    // The pointer needs no check, because Init throws if there is no entry for Main.
    const BoxAnimationList& clips = *AnimationsOf(BoxTrack::Main);
    anim->PlayAnimation(clips.unlockAnim, BoxTrack::Main, false);
    anim->AddToPlaySequence(clips.unchainedAnim, BoxTrack::Main, true);
}
