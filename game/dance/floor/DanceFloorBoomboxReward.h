// The boombox that the player wins on the dance floor. At first it is only an icon beside the timer; at the end of the
// dance, the boombox falls from the sky.
#pragma once

#include "engine/draw/Sprite.h"
#include "engine/system/Random.h"
#include "engine/ui/Graphic.h"
#include "game/core/sound/SoundController.h"
#include "game/dance/floor/room/BoomboxAnimations.h"

class DanceFloorBoomboxReward : public Component {
public:
    Needed<BoomboxAnimations> anim;
    Needed<Sprite> lightRays;
    // Seconds that the boombox waits, falls, and then (`hoverTime`) is silent on the floor.
    float appearDelay = 0.5f, moveTime = 1, hoverTime = 1;
    float targetScale = 1;
    Vector3 targetPos{0};
    std::shared_ptr<SoundClip> appearSound;
    AUTHORED(Component, anim, lightRays, appearDelay, moveTime, hoverTime, targetScale, targetPos, appearSound)

    static BoomboxType GetRandomBoombox() {
        return BoomboxType(Random::Shared().Int(int(BoomboxType::Flower), int(BoomboxType::Unicorn) + 1));
    }

    // Chooses a random type of boombox, which stays hidden until `ShowReward` is called.
    void InitRandomReward();
    BoomboxType GetBoomboxType() const { return anim->Type(); }
    void ShowReward(std::function<void()> onBoomboxLanded, std::function<void()> onBoomboxPlay);

private:
    Sequence Falling(std::function<void()> onBoomboxLanded, std::function<void()> onBoomboxPlay);
};

class DanceFloorBoomboxIcon : public Component {
public:
    Needed<Image> img1, img2;  // the icon and its shadow
    std::shared_ptr<Artwork> flowerBoombox, fluffyBoombox, unicornBoombox;
    AUTHORED(Component, img1, img2, flowerBoombox, fluffyBoombox, unicornBoombox)

    void SetBoomboxImage(BoomboxType type);
    void Appear() { ScaleTo(initScale, APPEAR_TIME); }
    void Hide(bool instant) { ScaleTo(Vector3(0), instant ? 0 : HIDE_TIME); }

protected:
    void OnCreate() override { initScale = Object()->LocalScale(); }

private:
    static constexpr float APPEAR_TIME = 0.2f, HIDE_TIME = 0.4f;
    void ScaleTo(Vector3 scale, float seconds);

    Vector3 initScale{1};
};
