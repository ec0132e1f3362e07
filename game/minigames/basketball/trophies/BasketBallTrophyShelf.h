// The shelf in the main room: it shows the trophies that are won and, pale, those that are next; it puts on the shows
// for a new trophy and for a present; and a pet that is dropped on it goes to play basketball. It appears when
// basketball opens. What is due is decided by BasketBallRewardsController.
#pragma once

#include "engine/audio/SoundClip.h"
#include "game/core/touch/InputManager.h"
#include "game/minigames/basketball/trophies/TrophyRewards.h"
#include "game/pets/figures/FigureAnimator.h"
#include "game/world/RoomEntrance.h"

namespace Basketball {

// One place on the shelf.
class BasketballTrophy : public Component {
public:
    Needed<Sprite> sr;
    std::shared_ptr<Material> trasnparentMaterial;
    AUTHORED(Component, sr, trasnparentMaterial)

    bool IsActive() const { return Object()->IsShownItself() && !isTransparent; }
    void SetTransparent();

private:
    bool isTransparent = false;
};

// clang-format off
enum class ShelfAnimations {
    LedsOn, LedsOff, PlatformOn, PlatformOff, LedsOnLoop, PlatformOnLoop, PlatformOpen, PlatformClose, GiftDrop,
};
// clang-format on

// The figure's clips are named as the values are.
class BasketShelfAnimations : public NamedAnimator<ShelfAnimations> {
public:
    AUTHORED(NamedAnimator)

    TrackClip GetAnimation(ShelfAnimations name, int = -1) override { return {std::string(NameOf(name)), 0}; }
};

class BasketBallTrophyShelf : public RoomEntrance, public IScrollsRoom {
public:
    std::vector<Ref<BasketballTrophy>> trophyPlacements;  // in the order in which they are won
    Needed<BasketShelfAnimations> shelfAnimations;        // all that is seen stands below it
    Needed<SceneObject> rewardPivot;                      // carries the gift box
    Needed<SceneObject> roomExtensionPivot, cameraTarget;
    Ref<Particles> trophyAppearParticles;
    Needed<BasketballProgressReward> rewardPrefab;
    std::shared_ptr<SoundClip> ledsTurnOnSfx, platformTurnOnSfx, giftDropSfx;
    AUTHORED(RoomEntrance, trophyPlacements, shelfAnimations, rewardPivot, roomExtensionPivot, cameraTarget,
             trophyAppearParticles, rewardPrefab, ledsTurnOnSfx, platformTurnOnSfx, giftDropSfx)

    Event<> OnRewardOpened;  // a present has been paid

    // --- Trophies
    void InitTrophies(int count);
    void SpawnTrophy();              // one more, with its show
    void SetTrophiesTransparency();  // those that are missing to the next pair

    // The show ends with the shelf; what it has not paid by then is not paid.
    void SetRewardAvailable(BasketballTrophyReward reward);

    std::optional<Vector2> Reach() const override;
    void BeginTransition(BaseAnimalBehaviour& pet) override;

protected:
    void OnStart() override;

private:
    static constexpr int TRACK_LEDS = 0, TRACK_PLATFORM = 1;

    Sequence AppearingWhenUnlocked();
    Sequence ShowingTrophy(Ref<SceneObject> trophy);
    Sequence ShowingReward(BasketballTrophyReward reward);
    void RaiseGift(BasketballTrophyReward reward);
    void DropGift();
    void BringIntoView();
    void Sound(const std::shared_ptr<SoundClip>& clip) const;

    int currentTrophiesCount = 0;
    Ref<BasketballProgressReward> currentShowingReward;
    SequenceHandle rewardAvailableSequence;
};

}  // namespace Basketball
