// The basket: its position and movement in each level, and the reward in its net.
#pragma once

#include "engine/draw/Sprite.h"
#include "engine/scene/SceneObject.h"
#include "game/minigames/basketball/BasketballLevel.h"

namespace Basketball {

// Shows the level's reward in the net. Its object must be named "reward", since balls recognise it by this name.
class BasketballReward : public Component {
public:
    std::shared_ptr<Artwork> coin, coinTwo, coinThree, coinFour, coinFive, giftSprite, tuneSprite;
    Needed<Sprite> spriteRenderer;
    Vector3 tuneScale{0.2f};
    AUTHORED(Component, coin, coinTwo, coinThree, coinFour, coinFive, giftSprite, tuneSprite, spriteRenderer, tuneScale)

    void InitReward(const LevelData& level);
    int CoinValue() const { return coinValue; }
    RewardType Reward() const { return rewardType; }

protected:
    void OnCreate() override { initScale = spriteRenderer->Object()->LocalScale(); }

private:
    void SetImage(std::shared_ptr<Artwork> picture, Vector3 scale);

    int coinValue = 0;
    RewardType rewardType = RewardType::Coin;
    Vector3 initScale{1};
};

// The basket only moves when the game controller calls `Travel` or `Swing`. `basketFrame` moves up and down, and its
// child `basketLarge` moves sideways.
class Basket : public Component {
public:
    Needed<SceneObject> basketFrame, basketLarge;
    Needed<BasketballReward> reward;
    float slowSpeed = 2, fastSpeed = 4;
    float amplitude = 1.6f;
    float levelTransitionTime = 0.8f;  // seconds for each movement between levels: sideways, then up or down
    AUTHORED(Component, basketFrame, basketLarge, reward, slowSpeed, fastSpeed, amplitude, levelTransitionTime)

    // Shows the level's reward and chooses the basket's position.
    void Prepare(const LevelData& level);
    // Moves the basket towards the position that `Prepare` has chosen. Returns true when it has arrived.
    bool Travel(float seconds);
    // True when the basket has almost finished moving sideways. The next pet then gets into the cannon.
    bool IsArrivingSideways() const;
    // Moves the basket to and fro, if the level requires it.
    void Swing(float seconds);

private:
    bool SwingsSideways() const;

    BasketMovement movement = BasketMovement::None;
    bool wasPlaced = false;
    Vector3 basketFrameBeginPos{0}, basketFrameEndPos{0}, activeBasketEndPos{0};
    float posXTimer = 0, posYTimer = 0, lerpTimer = 0;
};

// Lets the net swing slightly all the time.
class BasketNetAnimControl : public Component {
public:
    float rotation = 5;
    float smoothTime = 0.2f;
    AUTHORED(Component, rotation, smoothTime)

protected:
    void OnStart() override { finalRotation = rotation; }
    void OnUpdate() override;

private:
    float finalRotation = 0, smoothAngleVelocity = 0, timer = 0;
};

}  // namespace Basketball
