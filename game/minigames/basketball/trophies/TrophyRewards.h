// The rewards for basketball trophies: pets and coins. The shelf shows the next rewards, and the player receives each
// of them in a gift box.
#pragma once

#include "engine/draw/Sprite.h"
#include "engine/draw/particles/Particles.h"
#include "engine/scene/Event.h"
#include "game/core/save/PetTypes.h"

namespace Basketball {

// `DressUpItem` isn't used; its gift box would be empty.
enum class BasketballTrophyReward { Coins10, Coins50, DressUpItem, PegasiSwirly, PegasiPunky, Coins20, Coins30 };

std::optional<UnicornTypes> PetOf(BasketballTrophyReward reward);
int CoinsOf(BasketballTrophyReward reward);

// The gift box with the reward. It floats until `AnimateDropping` is called, and is destroyed when the player has
// received the reward.
class BasketballProgressReward : public Component {
public:
    Ref<Particles> claimParticles;
    AUTHORED(Component, claimParticles)

    Event<> OnClaim;  // raised when the player has received the reward

    void InitializeReward(BasketballTrophyReward reward);
    void AnimateDropping();
    void TryClaimReward();

protected:
    void OnUpdate() override;

private:
    void GrantReward();

    BasketballTrophyReward type = BasketballTrophyReward::Coins10;
    bool isClaimed = false, isFloating = false;
};

// Shows a future reward on the shelf: coins or a grown pet. If the player already has this pet, a gift box is shown.
class BasketballRewardThumbnail : public Component {
public:
    Needed<Sprite> sr;
    BasketballTrophyReward type = BasketballTrophyReward::Coins10;
    std::shared_ptr<Artwork> giftThumbnail;
    AUTHORED(Component, sr, type, giftThumbnail)

protected:
    void OnStart() override;
};

}  // namespace Basketball
