// The presents that trophies bring: what they can be, the box in which one comes, and its picture on the shelf.
#pragma once

#include "engine/draw/Sprite.h"
#include "engine/draw/particles/Particles.h"
#include "engine/scene/Event.h"
#include "game/core/save/PetTypes.h"

namespace Basketball {

// `DressUpItem` pays nothing.
enum class BasketballTrophyReward { Coins10, Coins50, DressUpItem, PegasiSwirly, PegasiPunky, Coins20, Coins30 };

std::optional<UnicornTypes> PetOf(BasketballTrophyReward reward);
int CoinsOf(BasketballTrophyReward reward);

// The gift box. It floats until it is dropped, and is gone when it has paid.
class BasketballProgressReward : public Component {
public:
    Ref<Particles> claimParticles;
    AUTHORED(Component, claimParticles)

    Event<> OnClaim;  // it has paid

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

// Shows a present that is still to come: coins as authored, a pet as it will be, and a gift box for a pet that is here
// already.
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
