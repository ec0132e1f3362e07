// The rewards for basketball trophies: their types, the gift box that contains one, and their images on the shelf.
#pragma once

#include "engine/draw/Sprite.h"
#include "engine/draw/particles/Particles.h"
#include "engine/scene/Event.h"
#include "game/core/save/PetTypes.h"

namespace Basketball {

// `DressUpItem` doesn't give the player anything.
enum class BasketballTrophyReward { Coins10, Coins50, DressUpItem, PegasiSwirly, PegasiPunky, Coins20, Coins30 };

std::optional<UnicornTypes> PetOf(BasketballTrophyReward reward);
int CoinsOf(BasketballTrophyReward reward);

// The gift box. It floats until it is dropped, and is destroyed when the player has received the reward.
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

// Shows a future reward on the shelf: a pet as an adult, or as a gift box if the player already has that pet. For
// coins, the image from the scene file is used.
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
