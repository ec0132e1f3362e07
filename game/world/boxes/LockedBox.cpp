/*
 * Lets a box rattle now and then, answers taps, and opens it once AllLocksUnlocked agrees. Two
 * tables steer the animations: idleAnims holds the clip that rattles each track, and resetAnims
 * the pose to which the track returns. Init fills both from the authored list, and opening a lock
 * replaces its entries in both. playingAnimation holds back new rattles and taps until a rattle
 * has ended. Taps and automatic opening both end in TryOpenBox.
 */
#include "game/world/boxes/LockedBox.h"

#include "engine/system/Clock.h"
#include "engine/system/Random.h"
#include "game/core/popups/PopupsManager.h"
#include "game/core/sound/SoundController.h"
#include "game/core/utility/SkeletonUtils.h"

static constexpr float TAPPED_RATTLE_TIME = 1;

void LockedBox::Init() {
    const BoxAnimationList* main = AnimationsOf(BoxTrack::Main);
    if (!main) throw ContentError(Object()->Path() + ": \"animations\" needs an entry for the track Main");
    // All four tracks get Main's idle clip as their rest pose, even those without an entry of
    // their own, so ResetAnimations finds a clip for each.
    for (const BoxTrack track : {BoxTrack::Main, BoxTrack::FirstLock, BoxTrack::SecondLock, BoxTrack::ThirdLock})
        resetAnims[track] = main->idleAnim;
    idleAnims.clear();
    for (const BoxAnimationList& list : animations) idleAnims[list.track] = list.idleAnim;
    ResetIdleAnimCooldown();
}

void LockedBox::OnStart() {
    sr = Get<Sprite>();
    // Automatic opening is triggered by the sprite becoming visible, so it is turned off for a box
    // without a sprite. Later code can then use sr whenever autoOpen is true.
    autoOpen = autoOpen && sr;
    if (autoOpen) sr->SetOn(false);
    ResetIdleAnimCooldown();
}

void LockedBox::OnUpdate() {
    // Runs before the input check, so that a rattle still ends properly while touches are
    // disabled. The cooldown and the timer for automatic opening stand still during that time.
    EndRattles();
    if (!InputManager::IsInputEnabled()) return;
    CountTowardsAutoOpen();
    if (playingAnimation || !isIdleAnimationEnabled) return;
    idleAnimCooldown -= Clock::DeltaTime();
    if (idleAnimCooldown > 0 || idleAnims.empty()) return;
    PlayAnimationsAndReset(0);
    // The sounds follow the length of the first track's clip. The check for an empty table above
    // keeps begin() valid.
    Start(RattleSounds(anim->GetAnimationDuration(idleAnims.begin()->second)));
}

// --- Chains

const BoxAnimationList* LockedBox::AnimationsOf(BoxTrack track) const {
    const auto found = std::ranges::find(animations, track, &BoxAnimationList::track);
    return found == animations.end() ? nullptr : &*found;
}

void LockedBox::ShowOnLock(std::string_view slotName, const std::shared_ptr<Artwork>& picture) {
    SkeletonUtils::ShowInSlot(*anim->Skeleton(), slotName, picture);
}

void LockedBox::SetUnchainedAnimation(BoxTrack track) {
    // Both tables must change. Otherwise the next rattle, or the reset after it, would bring the
    // closed lock back.
    if (const BoxAnimationList* list = AnimationsOf(track)) resetAnims[track] = idleAnims[track] = list->unchainedAnim;
}

void LockedBox::SetAndPlayUnchainedAnimation(BoxTrack track, bool isLoop) {
    SetUnchainedAnimation(track);
    if (const BoxAnimationList* list = AnimationsOf(track)) anim->PlayAnimation(list->unchainedAnim, track, isLoop);
}

// --- Rattling

void LockedBox::PlayAnimationsAndReset(float endTime) {
    for (const auto& [track, rattle] : idleAnims) rattles[track] = anim->PlayAnimation(rattle, track, false, endTime);
    playingAnimation = !rattles.empty();
}

// After a rattle, returns the box and its locks to their normal pose, except locks that are already falling.
void LockedBox::EndRattles() {
    std::erase_if(rattles, [this](const auto& rattle) {
        const auto& [track, entry] = rattle;
        if (!entry->IsComplete()) return false;
        // If the track already plays another entry, such as the clip of a falling lock, a reset
        // would cut that one short. The finished rattle is then just forgotten. A clip of length 0
        // never counts as replaced.
        const bool isReplaced = entry->Length() > 0 && anim->Skeleton()->Tracks().Current(int(track)) != entry;
        if (!isReplaced) ResetAnimations(track);
        return true;
    });
}

void LockedBox::ResetAnimations(BoxTrack track) {
    const EntryRef rest = anim->PlayAnimation(resetAnims[track], track, false);
    // With speed 0 the clip does not advance, so it serves as a still pose.
    rest->speed = rest->blend = 0;
    playingAnimation = false;
    ResetIdleAnimCooldown();
}

void LockedBox::ResetIdleAnimCooldown() {
    idleAnimCooldown = Random::Shared().Float(MIN_TIME_BETWEEN_IDLE, MAX_TIME_BETWEEN_IDLE);
}

// Plays a sound for each of the three movements in the rattle clip.
Sequence LockedBox::RattleSounds(float length) {
    PlayHere(Sounds::BoxRattle);
    // For a clip of 3 seconds, the waits are 0.5 and 0.75 seconds, so the sounds start at 0, 0.5
    // and 1.25 seconds.
    co_await (length / 3 - 0.5);
    PlayHere(Sounds::BoxRattle);
    co_await (length / 3 - 0.25);
    PlayHere(Sounds::BoxRattle);
}

void LockedBox::PlayHere(Sounds sound) const {
    SoundController::PlaySound(sound, {.x = Object()->Position().x});
}

// --- Opening

void LockedBox::OnTap() {
    if (playingAnimation || unlockSequenceInProgress || isOpened) return;
    anim->SetTimeScale(1);
    PlayHere(Sounds::BoxDrop);
    PlayHere(Sounds::BoxRattle);
    // A locked box rattles too, as an answer to the tap; TryOpenBox then does nothing.
    PlayAnimationsAndReset(TAPPED_RATTLE_TIME);
    TryOpenBox();
}

// A few seconds after the last lock has opened, switches the box's sprite on. `OnBecameVisible` then opens the box as
// soon as the player can see it.
void LockedBox::CountTowardsAutoOpen() {
    if (!autoOpen || isOpened || canAutoOpen || !AllLocksUnlocked() || PopupsManager::HasActivePopup()) return;
    // A popup pauses the timer but does not reset it: 2 seconds counted before the popup still
    // count after it closes.
    autoOpenTimer += Clock::DeltaTime();
    canAutoOpen = autoOpenTimer >= AUTO_OPEN_TIMEOUT;
    if (canAutoOpen) sr->SetOn(true);
}

void LockedBox::OnBecameVisible() {
    if (canAutoOpen) TryOpenBox();
}

void LockedBox::TryOpenBox() {
    if (isOpened || !AllLocksUnlocked()) return;
    // Set before OnBoxOpen, so that a further tap or a change of visibility can't open the box a
    // second time.
    isOpened = playingAnimation = true;
    OnBoxOpen();
}
