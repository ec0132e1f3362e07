/*
 * Places the basket for each level, moves it there, swings it during play and shows the level's
 * reward in the net. `Prepare` only sets targets and resets timers. `Travel` must then be called
 * until it returns true, and `Swing` moves the basket around the targets that were reached. The
 * net turns independently of this, in its own update.
 */
#include "game/minigames/basketball/Basket.h"

#include "engine/scene/Maths.h"
#include "engine/system/Clock.h"
#include "engine/system/Random.h"

namespace Basketball {

// --- The reward

void BasketballReward::InitReward(const LevelData& level) {
    coinValue = level.coinValue;
    rewardType = level.rewardType;
    if (rewardType == RewardType::Tune) return SetImage(tuneSprite, tuneScale);
    if (rewardType == RewardType::Gift) return SetImage(giftSprite, initScale);
    // clang-format off
    switch (coinValue) {
        // The scale is set for every picture, since the previous level may have left another one.
        // Values other than 1 to 4 show the picture for five coins, but `CoinValue` still returns
        // the level's own number.
        case 1:  return SetImage(coin, initScale);
        case 2:  return SetImage(coinTwo, Vector3(0.55f));
        case 3:  return SetImage(coinThree, Vector3(0.52f));
        case 4:  return SetImage(coinFour, Vector3(0.5f));
        default: return SetImage(coinFive, Vector3(0.5f));
    }
    // clang-format on
}

void BasketballReward::SetImage(std::shared_ptr<Artwork> picture, Vector3 scale) {
    spriteRenderer->SetPicture(std::move(picture));
    spriteRenderer->Object()->SetLocalScale(scale);
}

// --- The basket

static float HeightOf(BasketPosition position) {
    return position == BasketPosition::Top ? 1 : position == BasketPosition::Bottom ? -1 : 0;
}

bool Basket::SwingsSideways() const {
    return movement == BasketMovement::HorizontalSlow || movement == BasketMovement::HorizontalFast;
}

void Basket::Prepare(const LevelData& level) {
    movement = level.basketMovement;
    reward->InitReward(level);
    reward->Object()->Show();

    // Move the basket a random distance towards the cannon, but not in the first level, nor if the basket needs the
    // space to swing sideways.
    const bool isFirst = !std::exchange(wasPlaced, true);
    // Moving towards the cannon means a smaller x, so a shift of 3 gives a target x of -3. Height
    // and depth stay as they are.
    const float shift = isFirst || SwingsSideways() ? 0 : Random::Shared().Float(2, 4);
    const Vector3 place = basketLarge->LocalPosition();
    activeBasketEndPos = {-shift, place.y, place.z};
    basketFrameBeginPos = basketFrame->LocalPosition();
    basketFrameEndPos = {0, HeightOf(level.basketPosition), 0};

    // If the basket is already at its target, the timer starts at its end and `Travel` goes
    // straight to the vertical movement. `IsArrivingSideways` then stays false for this level.
    posXTimer = glm::distance(place, activeBasketEndPos) < 1e-5f ? levelTransitionTime : 0;
    posYTimer = lerpTimer = 0;
}

bool Basket::Travel(float seconds) {
    if (posXTimer < levelTransitionTime) {
        posXTimer += seconds;
        // Each step starts from the current position with a growing fraction, so the basket covers
        // most of the way early. The vertical movement below starts from a fixed position instead
        // and runs at an even speed.
        basketLarge->SetLocalPosition(
            Maths::Lerp(basketLarge->LocalPosition(), activeBasketEndPos, posXTimer / levelTransitionTime));
        return false;
    }
    posYTimer += seconds;
    basketFrame->SetLocalPosition(Maths::Lerp(basketFrameBeginPos, basketFrameEndPos, posYTimer / levelTransitionTime));
    return posYTimer >= levelTransitionTime;
}

bool Basket::IsArrivingSideways() const {
    // With a transition of 0.8 seconds, this is true from about 0.57 seconds until just before
    // 0.8.
    return posXTimer >= levelTransitionTime / 1.4f && posXTimer < levelTransitionTime;
}

void Basket::Swing(float seconds) {
    if (movement == BasketMovement::None) return;
    const bool isFast = movement == BasketMovement::VerticalFast || movement == BasketMovement::HorizontalFast;
    // `Prepare` resets this timer, so swinging starts exactly at the target without a jump. At the
    // slow speed of 2 it grows by 1 per second, so the basket needs one second each way; at the
    // fast speed of 4, half a second.
    lerpTimer += seconds * (isFast ? fastSpeed : slowSpeed) * 0.5f;
    const float way = Maths::PingPong(lerpTimer, 1) * amplitude;
    // The swing goes to one side of the target only. With an amplitude of 1.6, the basket moves up
    // to 2.4 towards the cannon, or up to 1.6 down.
    if (SwingsSideways())
        basketLarge->SetLocalPosition(activeBasketEndPos - Vector3(1.5f * way, 0, 0));
    else
        basketFrame->SetLocalPosition(basketFrameEndPos - Vector3(0, way, 0));
}

// --- The net

void BasketNetAnimControl::OnUpdate() {
    const float seconds = Clock::DeltaTime(), turn = Object()->LocalAngles().z;
    Object()->SetLocalTurn(Maths::SmoothDampAngle(turn, finalRotation, smoothAngleVelocity, smoothTime, seconds));
    timer += seconds;
    if (timer < smoothTime) return;
    timer = 0;
    // With a rotation of 5, the new target lies between -7 and -3 degrees.
    finalRotation = -(rotation + float(Random::Shared().Int(-2, 3)));
}

}  // namespace Basketball
