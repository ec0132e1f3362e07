#include "game/minigames/basketball/trophies/TrophyRewards.h"

#include "engine/system/Clock.h"
#include "game/core/motion/ParticlesPlayer.h"
#include "game/core/save/PlayerDataManager.h"
#include "game/core/sound/SoundController.h"
#include "game/economy/UnicornSpawnData.h"
#include "game/pets/AnimalController.h"
#include "game/world/World.h"

namespace Basketball {

static constexpr float FLOAT_AMPLITUDE = 0.1f, FLOAT_SPEED = 1.35f;

std::optional<UnicornTypes> PetOf(BasketballTrophyReward reward) {
    if (reward == BasketballTrophyReward::PegasiSwirly) return UnicornTypes::PegasieSwirly;
    if (reward == BasketballTrophyReward::PegasiPunky) return UnicornTypes::PegasiePunky;
    return {};
}

int CoinsOf(BasketballTrophyReward reward) {
    // clang-format off
    switch (reward) {
        case BasketballTrophyReward::Coins10: return 10;
        case BasketballTrophyReward::Coins20: return 20;
        case BasketballTrophyReward::Coins30: return 30;
        case BasketballTrophyReward::Coins50: return 50;
        default:                              return 0;
    }
    // clang-format on
}

// --- The gift box

void BasketballProgressReward::InitializeReward(BasketballTrophyReward reward) {
    type = reward;
    isFloating = true;
}

void BasketballProgressReward::OnUpdate() {
    if (isFloating) Object()->SetLocalPosition({0, std::sin(Clock::Time() * FLOAT_SPEED) * FLOAT_AMPLITUDE, 0});
}

void BasketballProgressReward::AnimateDropping() {
    isFloating = false;
    Object()->SetLocalPosition(Vector3(0));
}

void BasketballProgressReward::TryClaimReward() {
    if (std::exchange(isClaimed, true)) return;
    Object()->SetLocalScale(0);
    ParticlesPlayer::PlayParticlesSimple(claimParticles, Object()->Position());
    SoundController::PlaySound(Sounds::GiftAppear, {.x = Object()->Position().x});
    CallLater(0.2, [this] { GrantReward(); });
}

// Gives the reward and saves that the player has received it, both in the same frame. If the game were closed between
// these steps, the player would receive the reward twice or never.
void BasketballProgressReward::GrantReward() {
    if (const auto pet = PetOf(type)) AnimalController::SpawnAnimal(*pet, false, -1, true);
    if (const int coins = CoinsOf(type)) World::Instance()->SpawnCoins(coins, {Vector2(Object()->Position()), 0});
    OnClaim();
    Object()->Destroy();
}

// --- The image on the shelf

void BasketballRewardThumbnail::OnStart() {
    if (const auto pet = PetOf(type))
        sr->SetPicture(PlayerDataManager::AnimalExists(*pet) ? giftThumbnail : UnicornSpawnData::Find(*pet)->GrownUp());
}

}  // namespace Basketball
