/*
 * Hides the shelf until basketball is unlocked, shows the trophies and plays rewards as timed
 * sequences. InitTrophies must run first, since SetTrophiesTransparency and SpawnTrophy work from
 * the count that it stores. A reward passes from SetRewardAvailable through RaiseGift and DropGift
 * to the claim, and the gift's event is then passed on as OnRewardOpened.
 */
#include "game/minigames/basketball/trophies/BasketBallTrophyShelf.h"

#include "engine/scene/Tween.h"
#include "engine/system/Log.h"
#include "game/core/motion/ParticlesPlayer.h"
#include "game/core/sound/SoundController.h"
#include "game/economy/UnlockConditionsManager.h"
#include "game/minigames/basketball/trophies/BasketBallRewardsController.h"
#include "game/world/CameraMovement.h"
#include "game/world/World.h"
#include "game/world/boxes/UnlockSequence.h"

namespace Basketball {

using Shelf = BasketBallTrophyShelf;

static bool IsBasketballOpen() {
    return UnlockConditionsManager::IsConditionAchieved(UnlockCondition::Basketball);
}

void BasketballTrophy::SetTransparent() {
    isTransparent = true;
    sr->SetMaterial(trasnparentMaterial);
    Object()->Show();
}

// --- The shelf in the room

void Shelf::OnStart() {
    if (!IsBasketballOpen()) Start(AppearingWhenUnlocked());
}

Sequence Shelf::AppearingWhenUnlocked() {
    shelfAnimations->Object()->Hide();
    co_await Until(IsBasketballOpen);
    shelfAnimations->Object()->Show();
    BaseRoomController::ExtendRoomWidth();
}

std::optional<Vector2> Shelf::Reach() const {
    if (!IsBasketballOpen()) return {};
    return Vector2(roomExtensionPivot->Position().x);
}

void Shelf::BeginTransition(BaseAnimalBehaviour& pet) {
    if (IsBasketballOpen()) RoomEntrance::BeginTransition(pet);
}

// Extends the room to the shelf, then moves the camera there. The camera can't leave the room.
void Shelf::BringIntoView() {
    // CheckIfRewardAvailable sets the restriction just before it calls the shelf. It ends here,
    // where the shelf itself takes over the camera.
    BasketBallRewardsController::DisableCamRestriction();
    World::Instance()->ExtendRoom();
    World::Instance()->SetCameraX(shelfAnimations->Object()->Position().x, true);
}

void Shelf::Sound(const std::shared_ptr<SoundClip>& clip) const {
    SoundController::PlaySound(clip, {.x = Object()->Position().x});
}

// --- Trophies

void Shelf::InitTrophies(int count) {
    currentTrophiesCount = count;
    for (int i = 0; i < std::ssize(trophyPlacements); i++) trophyPlacements[i]->Object()->SetShown(i < count);
}

void Shelf::SetTrophiesTransparency() {
    // Rounds up to the end of the current pair: 3 trophies give 4, so only the fourth is
    // semi-transparent, while 4 give 6, so the fifth and sixth are. The minimum keeps the loop
    // inside the list.
    const int nextPair = std::min(currentTrophiesCount / 2 * 2 + 2, int(trophyPlacements.size()));
    for (int i = currentTrophiesCount; i < nextPair; i++) trophyPlacements[i]->SetTransparent();
}

void Shelf::SpawnTrophy() {
    if (++currentTrophiesCount > std::ssize(trophyPlacements))
        return Log::Error("BasketBallTrophyShelf :: not enough predefined trophies. " +
                          std::to_string(trophyPlacements.size()) + " < " + std::to_string(currentTrophiesCount));
    // The count is already raised, so it is one more than the index: going from 3 to 4 trophies
    // animates index 3.
    Start(ShowingTrophy(trophyPlacements[currentTrophiesCount - 1]->Object()));
}

Sequence Shelf::ShowingTrophy(Ref<SceneObject> trophy) {
    // The authored scale is the goal of the tween below, so it must be read before it is set to 0.
    // Showing the trophy only after that keeps it from flashing at full size.
    const Vector3 scale = trophy->LocalScale();
    trophy->SetLocalScale(0);
    trophy->Show();
    BringIntoView();
    co_await NextFrame();
    co_await 1;
    Tween::Scale(trophy, scale, 0.5f, {.ease = Ease::OutBack});
    ParticlesPlayer::PlayParticlesSimple(trophyAppearParticles, trophy->Position());
    SoundController::PlaySound(Sounds::BoxOpen, {.x = Object()->Position().x});
}

// --- Rewards

// The next reward may be due while the animation of the previous reward is still ending. The new animation then
// replaces it.
void Shelf::SetRewardAvailable(BasketballTrophyReward reward) {
    BringIntoView();
    rewardAvailableSequence.Stop();
    // A stopped sequence doesn't reach its own call of UnlockSequence::End, so Forget is called
    // for it before the new sequence calls Begin.
    UnlockSequence::Forget(*this);
    rewardAvailableSequence = Start(ShowingReward(reward));
}

Sequence Shelf::ShowingReward(BasketballTrophyReward reward) {
    co_await UnlockSequence::Begin(this);
    shelfAnimations->PlayAnimation(ShelfAnimations::LedsOn, false, TRACK_LEDS);
    Sound(ledsTurnOnSfx);
    co_await 0.75;
    RaiseGift(reward);
    CameraMovement::FollowObject(cameraTarget, 1.2f, 0.5f, 0.13f);
    // This wait is as long as the tween in RaiseGift, so the gift has its full size when it drops.
    co_await 0.5;
    DropGift();
    co_await 3.5;
    // The gift gives its reward from its own timer, 0.2 seconds later. This sequence doesn't wait
    // for that.
    currentShowingReward->TryClaimReward();
    co_await UnlockSequence::End(this);
}

void Shelf::RaiseGift(BasketballTrophyReward reward) {
    currentShowingReward = Copy(rewardPrefab, rewardPivot);
    currentShowingReward->Object()->SetLocalScale(0);
    Tween::Scale(currentShowingReward->Object(), 1, 0.5f, {.ease = Ease::InSine});
    currentShowingReward->InitializeReward(reward);
    // The gift destroys itself right after this event, so listeners outside subscribe to the
    // shelf's lasting event instead.
    currentShowingReward->OnClaim.Add(this, [this] { OnRewardOpened(); });
    // The loop starts on the same track when the opening clip has ended, and runs until DropGift
    // replaces it.
    shelfAnimations->PlayAnimation(ShelfAnimations::PlatformOn, TRACK_PLATFORM, [this] {
        shelfAnimations->PlayAnimation(ShelfAnimations::PlatformOnLoop, true, TRACK_PLATFORM);
    });
    Sound(platformTurnOnSfx);
}

void Shelf::DropGift() {
    // Floating must end first, otherwise the gift's update would go on setting its position during
    // the drop.
    currentShowingReward->AnimateDropping();
    // Both tracks are emptied before GiftDrop starts. Doing this afterwards would remove the new
    // clip, which uses the platform track.
    for (const int track : {TRACK_LEDS, TRACK_PLATFORM}) shelfAnimations->SetEmptyAnimation(track, 0);
    shelfAnimations->PlayAnimation(ShelfAnimations::GiftDrop, false, TRACK_PLATFORM);
    Sound(giftDropSfx);
}

}  // namespace Basketball
