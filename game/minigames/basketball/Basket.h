// The basket: where it flies for a level, how it swings there, and what hangs in its net.
#pragma once

#include "engine/draw/Sprite.h"
#include "engine/scene/SceneObject.h"
#include "game/minigames/basketball/BasketballLevel.h"

namespace Basketball {

// Shows what the level pays. Pets know its trigger by the object's name, "reward".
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

// The frame goes up and down, and the basket sideways within it. The game says when.
class Basket : public Component {
public:
    Needed<SceneObject> basketFrame, basketLarge;
    Needed<BasketballReward> reward;
    float slowSpeed = 2, fastSpeed = 4;
    float amplitude = 1.6f;
    float levelTransitionTime = 0.8f;  // sideways, and as long again up or down
    AUTHORED(Component, basketFrame, basketLarge, reward, slowSpeed, fastSpeed, amplitude, levelTransitionTime)

    // Hangs up the level's reward and chooses a place for it.
    void Prepare(const LevelData& level);
    // On to that place; true once it is there.
    bool Travel(float seconds);
    // Nearly at the end of its way sideways: time for the next pet to get ready.
    bool IsArrivingSideways() const;
    // To and fro, if the level says so.
    void Swing(float seconds);

private:
    bool SwingsSideways() const;

    BasketMovement movement = BasketMovement::None;
    bool wasPlaced = false;
    Vector3 basketFrameBeginPos{0}, basketFrameEndPos{0}, activeBasketEndPos{0};
    float posXTimer = 0, posYTimer = 0, lerpTimer = 0;
};

// Keeps the net trembling.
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
