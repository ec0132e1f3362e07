// The trophy shelf in the main room. It shows the trophies that the player has won and, semi-transparent, the next
// ones. It plays the animations for new trophies and rewards. Dropping a pet on the shelf starts the basketball game.
// The shelf appears when basketball is unlocked. BasketBallRewardsController decides which rewards are due.
#pragma once

#include "engine/audio/SoundClip.h"
#include "game/core/touch/InputManager.h"
#include "game/minigames/basketball/trophies/TrophyRewards.h"
#include "game/pets/figures/FigureAnimator.h"
#include "game/world/RoomEntrance.h"

namespace Basketball {

// A trophy's place on the shelf.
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

// The skeleton's clips have the same names as the values of `ShelfAnimations`.
class BasketShelfAnimations : public NamedAnimator<ShelfAnimations> {
public:
    AUTHORED(NamedAnimator)

    TrackClip GetAnimation(ShelfAnimations name, int = -1) override { return {std::string(NameOf(name)), 0}; }
};

class BasketBallTrophyShelf : public RoomEntrance, public IScrollsRoom {
public:
    std::vector<Ref<BasketballTrophy>> trophyPlacements;  // in the order in which the player wins them
    Needed<BasketShelfAnimations> shelfAnimations;
    Needed<SceneObject> rewardPivot;  // the parent of the gift box
    Needed<SceneObject> roomExtensionPivot, cameraTarget;
    Ref<Particles> trophyAppearParticles;
    Needed<BasketballProgressReward> rewardPrefab;
    std::shared_ptr<SoundClip> ledsTurnOnSfx, platformTurnOnSfx, giftDropSfx;
    AUTHORED(RoomEntrance, trophyPlacements, shelfAnimations, rewardPivot, roomExtensionPivot, cameraTarget,
             trophyAppearParticles, rewardPrefab, ledsTurnOnSfx, platformTurnOnSfx, giftDropSfx)

    Event<> OnRewardOpened;  // raised when the player has received a reward

    // --- Trophies
    void InitTrophies(int count);
    void SpawnTrophy();  // adds the next trophy, with an animation
    // Shows, semi-transparent, the trophies that the player still needs for the next reward.
    void SetTrophiesTransparency();

    // Plays the reward's animation, then gives the reward to the player.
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
